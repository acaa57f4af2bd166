import { indiaDay, startOfDay } from '#/billing/indiaDay'
import type { Records, Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { CommissionBook, Work } from './books'
import { payoutsOf } from './paid'

/** A share of what was sold, or an amount for each piece. */
export type Rate = { rateBps: number } | { flatPaise: number }

interface Step {
  /** When it was set. The first of older rates has none. */
  since: string | null
  /** Null once it was removed. */
  rate: Rate | null
  /** It counts for all that was ever sold: somebody was paid by it when first rates still did. */
  paidThePast?: true
  /** The months before it keep the rate that they had. */
  isNext?: true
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

/** Who has, or once had, a rate of their own. */
export const ratedPeople = (shop: Shop, book: CommissionBook): string[] =>
  [...byName(shop, book).values()].flatMap(({ personId }) => personId ?? [])

export type RateNow = Rate & { id: string; personId: string | null; groupId: string | null }

/** Those that count now. */
export const ratesNow = (shop: Shop, book: CommissionBook): RateNow[] =>
  [...byName(shop, book).values()].flatMap(({ id, personId, groupId, steps }) => {
    const rate = steps.at(-1)?.rate
    return rate ? { id, personId, groupId, ...rate } : []
  })

/**
 * The first rate counts from the first day of its month: nobody earned anything before. One that follows it counts
 * for all that was not paid yet: a slip of the finger is put right for all of it, and a commission that was paid
 * is never reckoned anew. But a rate by which somebody was paid was no slip: the next one counts from its month, or
 * March would be paid by the higher rate of April.
 */
export function setRate(
  shop: Shop,
  book: CommissionBook,
  { personId, groupId, ...rate }: Whose & Rate,
) {
  const whose = { personId: personId ?? null, groupId: groupId ?? null }
  const before = byName(shop, book).get(nameOf(whose))
  const isNext = before !== undefined && hasPaid(shop, book, before)
  const step = { since: shop.db.stamp(), rate, ...(isNext && { isNext }) }
  const steps = [...(before?.steps ?? []), step]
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

/** Rates that followed each other, until one was removed. */
interface Run {
  /** Null for one that counts for all that was ever sold. */
  from: string | null
  until: string | null
  rate: Rate
}

const monthOf = (moment: string): string =>
  new Date(startOfDay(`${indiaDay(moment).slice(0, 7)}-01`)).toISOString()

function runsOf(steps: readonly Step[], paysThePast: boolean): Run[] {
  const runs: Run[] = []
  for (const { since, rate, isNext = false, paidThePast = paysThePast } of steps) {
    const last = runs.at(-1)
    const from = since && (isNext || !paidThePast) ? monthOf(since) : null
    if (!rate) {
      if (last) last.until = since
    } else if (last?.until === null && !isNext) last.rate = rate
    else runs.push({ from, until: null, rate })
  }
  return runs
}

/**
 * Whether a month was paid by the rate that counts now. What is paid in its first month is of the one before, and whoever
 * has a rate of his own is not paid by everybody's.
 */
function hasPaid(shop: Shop, book: CommissionBook, { personId, groupId, steps }: Kept): boolean {
  const last = steps.at(-1)
  const run = runsOf(steps, book.paysThePast ?? false).at(-1)
  if (!last?.rate || !run) return false
  const withOwn = new Set(
    ratesNow(shop, book).flatMap((one) => (one.groupId === groupId && one.personId) || []),
  )
  return payoutsOf(shop, book, personId).some(
    ({ paidAt, personId: paidTo }) =>
      (last.since === null || paidAt > last.since) &&
      (run.from === null || monthOf(paidAt) > run.from) &&
      (personId !== null || !withOwn.has(paidTo)),
  )
}

/** What a rate said of a sale when that was paid, or says now. */
function inForce(
  steps: readonly Step[],
  {
    soldAt,
    paidAt,
    paysThePast,
  }: { soldAt: string; paidAt: string | undefined; paysThePast: boolean },
): Rate | null {
  const known = paidAt ? steps.filter((step) => isBefore(step, paidAt)) : steps
  const run = runsOf(known, paysThePast).findLast(({ from }) => from === null || from <= soldAt)
  return run && (run.until === null || run.until >= soldAt) ? run.rate : null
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
  const { paysThePast = false } = book
  return ({ personId, groupId: groupNow, groupAt, at }) => {
    const soldAt = new Date(at).toISOString()
    const paidAt = paidAfter(personId, soldAt)
    const groupId = paidAt && groupAt ? groupAt(paidAt) : groupNow
    const own = [{ personId, groupId }, { groupId }, { personId }, {}]
    for (const whose of groupId ? own : own.slice(2)) {
      const steps = rates.get(nameOf(whose))?.steps
      const rate = steps && inForce(steps, { soldAt, paidAt, paysThePast })
      if (rate) return rate
    }
    return null
  }
}
