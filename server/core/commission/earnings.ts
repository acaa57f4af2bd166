/*
 * Reckons what people earned by a commission book and what is still to be paid to them. Everything
 * comes from earned, which prices each piece of work by its rate and then adds what was due before
 * the shop was lost. One function sums that by person and sets pay-outs against it, the other by
 * bill and person. Commission stays in ten-thousandths of a paisa until a sum is complete.
 */
import { nearestOver } from '#/billing/rounding'
import { indiaDay } from '#/billing/indiaDay'
import type { Shop } from '../../frame/shop'
import { type Days, isWithin } from '../books/voucher'
import { dueBefore } from './before'
import type { CommissionBook, Work } from './books'
import { payoutsOf } from './paid'
import { type Rate, rateFinder } from './rates'

export interface Earnings {
  personId: string
  name: string
  /** On how many lines of the days, without what came back. */
  lines: number
  salesPaise: number
  returnsPaise: number
  commissionPaise: number
  /** Of the commission of these days: the oldest is paid first. */
  unpaidPaise: number
  /** Of all days. */
  duePaise: number
}

/** In ten-thousandths of a paisa: rounded line by line, 2 % of a month would not be 2 % of its total. */
const commissionOn = ({ paise, millis = 0 }: Work, rate: Rate | null): number => {
  if (!rate) return 0
  // Basis points give ten-thousandths by themselves, thousandths of pieces need ten times more:
  // 4,000 at 1,500 paise make 60,000,000, which is ₹60.
  return 'rateBps' in rate ? paise * rate.rateBps : millis * rate.flatPaise * 10
}

const rounded = (commission: number): number => nearestOver(commission, 10_000)

interface Earned extends Work {
  commission: number
  /** Not earned on a line of a bill here. */
  isBefore?: true
}

/** All that was ever earned, a piece at a time. */
function* earned(
  shop: Shop,
  book: CommissionBook,
  payouts: ReturnType<typeof payoutsOf>,
): Generator<Earned> {
  // Pay-outs come newest first. Turned round, the first match below is the earliest one after the
  // moment asked for.
  const paid = Map.groupBy(payouts.toReversed(), ({ personId }) => personId)
  const paidAfter = (personId: string, at: string) =>
    paid.get(personId)?.find(({ paidAt }) => paidAt > at)?.paidAt
  const rateOf = rateFinder(shop, book, paidAfter)
  for (const work of book.work(shop.whole)) {
    yield { ...work, commission: commissionOn(work, rateOf(work)) }
  }
  for (const { personId, paise, createdAt: at } of dueBefore(shop, book)) {
    const day = indiaDay(at)
    // This sum is a commission already, so no rate is applied, and 0 paise keep it out of the
    // sales.
    yield { personId, at, day, paise: 0, commission: paise * 10_000, isBefore: true }
  }
}

const NOTHING = { salesPaise: 0, returnsPaise: 0 }

/** Everybody who brought something on these days, or to whom something is due, by name. */
export function earningsOf(shop: Shop, book: CommissionBook, days: Days): Earnings[] {
  const none = { ...NOTHING, lines: 0, before: 0, during: 0, ever: 0 }
  const sums = new Map<string, typeof none>()
  const sumOf = (personId: string) => {
    // Each person needs a copy: with the shared object, everybody's sums would run together.
    const sum = sums.get(personId) ?? { ...none }
    sums.set(personId, sum)
    return sum
  }
  const payouts = payoutsOf(shop, book)
  for (const one of earned(shop, book, payouts)) {
    const { personId, day, paise, commission, isBefore, isOfLine } = one
    const sum = sumOf(personId)
    sum.ever += commission
    // Earlier days are needed even when they are not shown, since pay-outs cover them first.
    if (day < days.from) sum.before += commission
    if (!isWithin(day, days)) continue
    if (paise < 0) sum.returnsPaise -= paise
    else if (!isBefore) {
      if (!isOfLine) sum.lines++
      sum.salesPaise += paise
    }
    sum.during += commission
  }
  const paid = new Map<string, number>()
  for (const { personId, amountPaise } of payouts) {
    // Whoever was paid but has no work still gets a row, with a sum due below zero.
    sumOf(personId)
    paid.set(personId, (paid.get(personId) ?? 0) + amountPaise)
  }
  return [...sums]
    .map(([personId, { before, during, ever, ...sum }]) => {
      const paidPaise = paid.get(personId) ?? 0
      // With 100 earned before, 50 during and 120 paid, 30 is open at the end and 0 at the start,
      // so 30 of these days is unpaid.
      const openAt = (commission: number) => Math.max(0, rounded(commission) - paidPaise)
      return {
        personId,
        name: book.nameOf(shop.whole, personId),
        ...sum,
        commissionPaise: rounded(during),
        unpaidPaise: openAt(before + during) - openAt(before),
        duePaise: rounded(ever) - paidPaise,
      }
    })
    .filter((row) => row.salesPaise !== 0 || row.returnsPaise !== 0 || row.duePaise !== 0)
    .toSorted((a, b) => a.name.localeCompare(b.name))
}

export interface BillEarnings {
  invoiceId: string
  personId: string
  salesPaise: number
  returnsPaise: number
  commissionPaise: number
}

/** The same by bill, for those days. */
export function earningsByBill(shop: Shop, book: CommissionBook, days: Days): BillEarnings[] {
  const sums = new Map<string, Omit<BillEarnings, 'commissionPaise'> & { earned: number }>()
  const all = earned(shop, book, payoutsOf(shop, book))
  for (const { personId, invoiceId, day, paise, commission } of all) {
    // What was due before has no bill and is left out here.
    if (!invoiceId || !isWithin(day, days)) continue
    // Two people may earn on one bill, so each pair has its own sum.
    const name = `${invoiceId} ${personId}`
    const sum = sums.get(name) ?? { invoiceId, personId, ...NOTHING, earned: 0 }
    sums.set(name, sum)
    sum.salesPaise += Math.max(0, paise)
    sum.returnsPaise += Math.max(0, -paise)
    sum.earned += commission
  }
  return Array.from(sums.values(), ({ earned: commission, ...sum }) => ({
    ...sum,
    commissionPaise: rounded(commission),
  }))
}
