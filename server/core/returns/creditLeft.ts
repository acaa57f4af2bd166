import { addDays } from '#/billing/lawDays'
import type { Shop } from '../../frame/shop'
import { FIRST_DAY, LAST_DAY } from '../books/voucher'
import { type Business, businessOf, gotCreditIn } from '../business/business'
import { type Filing, type Payable, preparedFilings } from './filings'
import { added, bookedTax, isNothing, type MonthTax, NO_TAX, plus, sumOf } from './monthTax'
import { type Moved, movedTax, movesIn } from './moved'
import {
  daysOfMonth,
  daysOfPeriod,
  filedPeriodOf,
  monthAfter,
  monthNamesOf,
  periodOfMonth,
} from './periods'
import { type ReverseDue, reverseDue } from './reverseToPay'
import { type Heads, NOTHING, setOff } from './setOff'

interface Settled extends ReverseDue {
  period: string
  /** The last month of it that has documents, such as "2026-07". */
  lastMonth: string
  tax: MonthTax
  /** All credit that there is for it, from the periods before too. */
  available: Heads
  cash: Heads
  left: Heads
}

/** What the returns before a day have left for the next one. */
export interface Left {
  credit: Heads
  /** Below zero: tax on goods that went back, for the next reverse charge. */
  reverse: Heads
}

/** Returns once asked for less than nothing, and so for less of the other tax: that is not taken off again. */
function reverseOf(
  { reverseCharge }: MonthTax,
  left: Heads,
  filing: Filing | undefined,
): ReverseDue {
  const due = reverseDue(reverseCharge, left)
  const paid = filing?.cash ? filing.netPayablePaise - sumOf(filing.cash) : 0
  return paid < 0 ? { ...due, reverseLeft: NOTHING } : due
}

/** The rest of the credit of a return that was made: what was paid in money then is not paid again. */
function leftOf(owed: Heads, available: Heads, paid: Heads): Heads {
  const { cash, left } = setOff(added(owed, paid, -1), available)
  return added(left, cash, -1)
}

/**
 * Whether the credit that a month has left is gone before another one: the law takes it from whoever goes over to the
 * composition scheme or gives GST up, and whoever comes back begins with none.
 */
export function isLostBefore(business: Business, next: string, since: string): boolean {
  for (let month = since; month < next; month = monthAfter(month)) {
    if (!gotCreditIn(business, daysOfMonth(month))) return true
  }
  return false
}

/** What is told of a period, and the months that it is of. */
interface Documents {
  tax: MonthTax
  filing: Filing | undefined
  firstMonth: string
  lastMonth: string
}

type PeriodOf = (month: string) => string

/** Under the composition scheme a shop pays by the quarter; what it filed before stays as it was. */
const ownPeriods =
  (business: Business): PeriodOf =>
  (month) =>
    gotCreditIn(business, daysOfMonth(month))
      ? filedPeriodOf(business, month)
      : periodOfMonth(month, true)

/** For whoever looks at each month, however it was filed. */
export const byMonth: PeriodOf = (month) => periodOfMonth(month, false)

/**
 * Every return with documents up to a day, the oldest first. Each leaves its credit to the next: goods are bought
 * before they are sold.
 */
export function settledReturns(
  shop: Shop,
  to = LAST_DAY,
  periodOf = ownPeriods(businessOf(shop)),
  moved: readonly Moved[] = movedTax(shop),
): Settled[] {
  const days = { from: FIRST_DAY, to }
  const months = bookedTax(shop, days)
  const add = (month: string, tax: MonthTax, sign: 1 | -1): void =>
    void months.set(month, plus(months.get(month) ?? NO_TAX, tax, sign))
  for (const one of moved) {
    const { leaves, comes } = movesIn(one, days)
    if (leaves) add(one.from, one.tax, -1)
    if (comes) add(one.to, one.tax, 1)
  }

  const made = new Map<string, Filing>()
  for (const filing of preparedFilings(shop)) {
    if (filing.returnType !== 'GSTR3B') continue
    for (const month of monthNamesOf(filing.period)) made.set(month, filing)
  }
  const returns = new Map<string, Documents>()
  for (const [month, tax] of [...months].toSorted(([a], [b]) => (a < b ? -1 : 1))) {
    if (isNothing(tax)) continue
    const filing = made.get(month)
    const period = filing?.period ?? periodOf(month)
    const { tax: sofar, firstMonth } = returns.get(period) ?? { tax: NO_TAX, firstMonth: month }
    // What was paid for a quarter says nothing about a month of it.
    const isWhole = daysOfPeriod(period).to <= to
    returns.set(period, {
      tax: plus(sofar, tax),
      filing: isWhole ? filing : undefined,
      firstMonth,
      lastMonth: month,
    })
  }
  const business = businessOf(shop)
  let left = NOTHING
  let reverseLeft = NOTHING
  let before: string | undefined
  return Array.from(returns, ([period, { tax, filing, firstMonth, lastMonth }]) => {
    const paid = filing?.cash
    if (before && isLostBefore(business, firstMonth, before)) left = NOTHING
    before = lastMonth
    const available = added(tax.credit, left)
    const after = setOff(tax.owed, available)
    left = paid ? leftOf(tax.owed, available, paid) : after.left
    const reverse = reverseOf(tax, reverseLeft, filing)
    reverseLeft = reverse.reverseLeft
    return { period, lastMonth, tax, available, cash: paid ?? after.cash, left, ...reverse }
  })
}

/**
 * What the periods before a day have left, as far as the books go back.
 * @param moved who has it saves reading the filed months again
 */
export function leftBefore(shop: Shop, day: string, moved?: readonly Moved[]): Left {
  const last = settledReturns(shop, addDays(day, -1) ?? day, undefined, moved).at(-1)
  if (!last) return { credit: NOTHING, reverse: NOTHING }
  const isLost = isLostBefore(businessOf(shop), day.slice(0, 7), last.lastMonth)
  return { credit: isLost ? NOTHING : last.left, reverse: last.reverseLeft }
}

/** What each period comes to that has documents, the oldest first, all in one go. */
export const payableByPeriod = (shop: Shop, periodOf: PeriodOf): Map<string, Payable> =>
  new Map(
    settledReturns(shop, LAST_DAY, periodOf).map(({ period, tax, available, cash, reverse }) => [
      period,
      {
        outputTaxPaise: sumOf(tax.owed) + sumOf(reverse),
        eligibleItcPaise: sumOf(available),
        netPayablePaise: sumOf(cash) + sumOf(reverse),
      },
    ]),
  )
