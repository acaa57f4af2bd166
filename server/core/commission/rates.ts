import type { Records, Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { CommissionBook, Work } from './books'

/** A share of what was sold, or an amount for each piece. */
export type Rate = { rateBps: number } | { flatPaise: number }

interface Step {
  /** When it was set. The first of older rates has none. */
  since: string | null
  /** Null once it was removed. */
  rate: Rate | null
}

/** For one person, or everybody; for one group of goods, or all of them. */
export interface Whose {
  personId?: string | null | undefined
  groupId?: string | null | undefined
}

interface Kept {
  personId: string | null
  groupId: string | null
  steps: Step[]
}

/** As the rates of mechanics were kept when nobody else had any. */
interface Older {
  contactId: string
  steps: { since: string | null; rateBps: number }[]
  isRemoved: boolean
}

const records = (shop: Shop, { rates }: CommissionBook): Records<Kept | Older> =>
  shop.records<Kept | Older>(rates, 'Rate')

function kept(record: Saved<Kept | Older>): Saved<Kept> {
  if (!('contactId' in record)) return record
  const { contactId, isRemoved, steps, ...times } = record
  return {
    ...times,
    personId: contactId,
    groupId: null,
    steps: [
      ...steps.map(({ since, rateBps }) => ({ since, rate: { rateBps } })),
      ...(isRemoved ? [{ since: times.updatedAt, rate: null }] : []),
    ],
  }
}

const nameOf = ({ personId, groupId }: Whose): string => `${personId ?? ''} ${groupId ?? ''}`

/** Two people who turned out to be one had a rate each: the later one counts. */
const byName = (shop: Shop, book: CommissionBook): ReadonlyMap<string, Saved<Kept>> =>
  new Map(
    records(shop, book)
      .list()
      .map((record) => kept(record))
      .map((rate) => [nameOf(rate), rate]),
  )

export type RateNow = Rate & { id: string; personId: string | null; groupId: string | null }

/** Those that count now. */
export const ratesNow = (shop: Shop, book: CommissionBook): RateNow[] =>
  [...byName(shop, book).values()].flatMap(({ id, personId, groupId, steps }) => {
    const rate = steps.at(-1)?.rate
    return rate ? { id, personId, groupId, ...rate } : []
  })

/**
 * A new rate counts for all that was not paid yet: a slip of the finger is put right for all of it, and a
 * commission that was paid is never reckoned anew.
 */
export function setRate(
  shop: Shop,
  book: CommissionBook,
  { personId, groupId, ...rate }: Whose & Rate,
) {
  const whose = { personId: personId ?? null, groupId: groupId ?? null }
  const before = byName(shop, book).get(nameOf(whose))
  const steps = [...(before?.steps ?? []), { since: shop.db.stamp(), rate }]
  const data = { ...whose, steps }
  const { id } = before
    ? records(shop, book).replace(before.id, data)
    : records(shop, book).add(data)
  return { id, ...whose, ...rate }
}

/** What was earned until now stays due. */
export function removeRate(shop: Shop, book: CommissionBook, id: string): void {
  const { personId, groupId, steps } = kept(records(shop, book).get(id))
  if (!steps.at(-1)?.rate) return
  const removed = { since: shop.db.stamp(), rate: null }
  records(shop, book).replace(id, { personId, groupId, steps: [...steps, removed] })
}

const isBefore = ({ since }: Step, time: string): boolean => since === null || since < time

/** What a rate said of a sale when that was paid, or says now. */
function inForce(steps: readonly Step[], soldAt: string, paidAt: string | undefined): Rate | null {
  const known = paidAt ? steps.filter((step) => isBefore(step, paidAt)) : steps
  const last = known.at(-1)
  if (!last || last.rate) return last?.rate ?? null
  return isBefore(last, soldAt) ? null : (known.at(-2)?.rate ?? null)
}

/**
 * Tells the rate of any sale: that of the person for the group, else the group's, else the person's, else
 * everybody's.
 * @param paidAfter when the person was next paid after a moment
 */
export function rateFinder(
  shop: Shop,
  book: CommissionBook,
  paidAfter: (personId: string, at: string) => string | undefined,
): (work: Work) => Rate | null {
  const rates = byName(shop, book)
  return ({ personId, groupId, at }) => {
    const soldAt = new Date(at).toISOString()
    const paidAt = paidAfter(personId, soldAt)
    const own = [{ personId, groupId }, { groupId }, { personId }, {}]
    for (const whose of groupId ? own : own.slice(2)) {
      const steps = rates.get(nameOf(whose))?.steps
      const rate = steps && inForce(steps, soldAt, paidAt)
      if (rate) return rate
    }
    return null
  }
}
