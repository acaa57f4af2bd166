import { timesOver } from '#/billing/rounding'
import type { Shop } from '../../frame/shop'
import { type Days, isWithin } from '../books/voucher'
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

const commissionOn = ({ paise, millis = 0 }: Work, rate: Rate | null): number => {
  if (!rate) return 0
  return 'rateBps' in rate
    ? timesOver(paise, rate.rateBps, 10_000)
    : timesOver(millis, rate.flatPaise, 1000)
}

interface Earned extends Work {
  commissionPaise: number
}

/** All that was ever earned, a piece at a time. */
export function* earned(shop: Shop, book: CommissionBook): Generator<Earned> {
  const paid = Map.groupBy(payoutsOf(shop, book).toReversed(), ({ personId }) => personId)
  const paidAfter = (personId: string, at: string) =>
    paid.get(personId)?.find(({ paidAt }) => paidAt > at)?.paidAt
  const rateOf = rateFinder(shop, book, paidAfter)
  for (const work of book.work(shop.whole)) {
    yield { ...work, commissionPaise: commissionOn(work, rateOf(work)) }
  }
}

const NOTHING = { lines: 0, salesPaise: 0, returnsPaise: 0, commissionPaise: 0 }

/** Everybody who brought something on these days, or to whom something is due, by name. */
export function earningsOf(shop: Shop, book: CommissionBook, days: Days): Earnings[] {
  const sums = new Map<string, typeof NOTHING & { beforePaise: number; allPaise: number }>()
  const sumOf = (personId: string) => {
    const sum = sums.get(personId) ?? { ...NOTHING, beforePaise: 0, allPaise: 0 }
    sums.set(personId, sum)
    return sum
  }
  for (const { personId, day, paise, commissionPaise } of earned(shop, book)) {
    const sum = sumOf(personId)
    sum.allPaise += commissionPaise
    if (day < days.from) sum.beforePaise += commissionPaise
    if (!isWithin(day, days)) continue
    if (paise < 0) sum.returnsPaise -= paise
    else {
      sum.lines++
      sum.salesPaise += paise
    }
    sum.commissionPaise += commissionPaise
  }
  const paid = new Map<string, number>()
  for (const { personId, amountPaise } of payoutsOf(shop, book)) {
    sumOf(personId)
    paid.set(personId, (paid.get(personId) ?? 0) + amountPaise)
  }
  return [...sums]
    .map(([personId, { beforePaise, allPaise, ...sum }]) => {
      const paidPaise = paid.get(personId) ?? 0
      const openAt = (earnedPaise: number) => Math.max(0, earnedPaise - paidPaise)
      return {
        personId,
        name: book.nameOf(shop.whole, personId),
        ...sum,
        unpaidPaise: openAt(beforePaise + sum.commissionPaise) - openAt(beforePaise),
        duePaise: allPaise - paidPaise,
      }
    })
    .filter((row) => row.salesPaise !== 0 || row.returnsPaise !== 0 || row.duePaise !== 0)
    .toSorted((a, b) => a.name.localeCompare(b.name))
}

export interface BillEarnings extends Omit<typeof NOTHING, 'lines'> {
  invoiceId: string
  personId: string
}

/** The same by bill, for those days. */
export function earningsByBill(shop: Shop, book: CommissionBook, days: Days): BillEarnings[] {
  const sums = new Map<string, BillEarnings>()
  for (const { personId, invoiceId, day, paise, commissionPaise } of earned(shop, book)) {
    if (!invoiceId || !isWithin(day, days)) continue
    const name = `${invoiceId} ${personId}`
    const { lines: _lines, ...nothing } = NOTHING
    const sum = sums.get(name) ?? { invoiceId, personId, ...nothing }
    sums.set(name, sum)
    sum.salesPaise += Math.max(0, paise)
    sum.returnsPaise += Math.max(0, -paise)
    sum.commissionPaise += commissionPaise
  }
  return [...sums.values()]
}
