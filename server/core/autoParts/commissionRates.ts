import type { Records, Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'

interface Step {
  /** The moment from which it counts; the first counts for every sale before it, too. */
  since: string | null
  rateBps: number
}

export interface CommissionRate {
  contactId: string
  steps: Step[]
  /** Taken off the list: what was earned until then is not forgotten. */
  isRemoved: boolean
}

const rates = (shop: Shop): Records<CommissionRate> =>
  shop.records<CommissionRate>('commissionRate', 'Rate')

/** Two people who turned out to be one had a rate each: the later one counts. */
const ratesByPerson = (shop: Shop): ReadonlyMap<string, Saved<CommissionRate>> =>
  new Map(
    rates(shop)
      .list()
      .map((rate) => [rate.contactId, rate] as const),
  )

export const activeRates = (shop: Shop): Saved<CommissionRate>[] =>
  [...ratesByPerson(shop).values()].filter(({ isRemoved }) => !isRemoved)

export const rateNow = ({ steps }: CommissionRate): number => steps.at(-1)?.rateBps ?? 0

/** What a sale at a moment earns. */
export const rateAt = ({ steps }: CommissionRate, at: string): number =>
  steps.findLast(({ since }) => since === null || Date.parse(since) <= Date.parse(at))?.rateBps ?? 0

/**
 * A new rate counts for what has not been paid yet: a slip of the finger is put right for all of it, and a
 * commission that was paid is never reckoned anew.
 * @param paidAt when the person was last paid
 */
export function setRate(
  shop: Shop,
  contactId: string,
  rateBps: number,
  paidAt: string | null,
): Saved<CommissionRate> {
  const before = ratesByPerson(shop).get(contactId)
  if (!before) {
    return rates(shop).add({ contactId, steps: [{ since: null, rateBps }], isRemoved: false })
  }
  const paid = before.steps.filter(({ since }) => paidAt !== null && (since ?? '') < paidAt)
  const steps = [...paid, { since: paid.length > 0 ? paidAt : null, rateBps }]
  return rates(shop).change(before.id, { steps, isRemoved: false })
}

export const removeRate = (shop: Shop, id: string): void =>
  void rates(shop).change(id, { isRemoved: true })
