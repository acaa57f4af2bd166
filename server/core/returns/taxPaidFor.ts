import { dayPlus, daysApart } from '#/billing/lawDays'
import { indiaDay } from '#/billing/indiaDay'
import { sumOf as total } from '#/billing/sumOf'
import type { GstFiling } from '#/tax/returns/client'
import type { Shop } from '../../frame/shop'
import { sumsOf } from '../books/books'
import { type Days, FIRST_DAY, LAST_DAY } from '../books/voucher'
import { businessOf, wasRegistered } from '../business/business'
import { byMonth, settledReturns } from './creditLeft'
import { returnPeriod } from './dueDays'
import { filings } from './filings'
import { feesOn } from './feesOn'
import { interestOn } from './lateFee'
import { sumOf } from './monthTax'
import { gstPaidIn } from './paymentsDue'
import { daysOfPeriod, monthAfter, monthNamesOf, periodOfMonth } from './periods'

/** Tax that is paid in money: what a return asks for, or a month of a quarter before its return. */
interface Due {
  /** The return's. */
  period: string
  returnDay: string
  dueDay: string
  paise: number
  leftPaise: number
  /** When its return was filed, or a later one: the portal takes none before it is paid. */
  filedOn: string
}

const isQuarter = (period: string): boolean => period.startsWith('Q')

/** The first two months of a quarter are due on the 25th of the next one. */
const monthDueDay = (month: string): string => `${monthAfter(month)}-25`

function filedDays(shop: Shop): [period: string, day: string][] {
  return filings(shop.whole)
    .list({ where: { returnType: 'GSTR3B', status: 'FILED' } })
    .map(({ period, filedAt, preparedAt }) => [period, indiaDay(filedAt ?? preparedAt)])
}

/** The oldest first. */
function duesOf(shop: Shop): Due[] {
  const business = businessOf(shop)
  const filed = filedDays(shop)
  const cashOf = ({ cash, reverse }: ReturnType<typeof settledReturns>[number]): number =>
    sumOf(cash) + sumOf(reverse)
  const returns = settledReturns(shop).filter(({ period }) =>
    wasRegistered(business, 'regular', daysOfPeriod(period)),
  )
  const months = returns.some(({ period }) => isQuarter(period))
    ? new Map(settledReturns(shop, LAST_DAY, byMonth).map((one) => [one.period, cashOf(one)]))
    : new Map<string, number>()
  return returns.flatMap((one) => {
    const { period } = one
    const { to } = daysOfPeriod(period)
    const filedOn = filed.reduce(
      (first, [other, day]) => (daysOfPeriod(other).to >= to && day < first ? day : first),
      LAST_DAY,
    )
    const { dueDay: returnDay } = returnPeriod('GSTR3B', period, business.stateCode)
    const due = (dueDay: string, paise: number): Due => ({
      period,
      returnDay,
      dueDay,
      paise,
      leftPaise: paise,
      filedOn,
    })
    let leftPaise = cashOf(one)
    const before = !isQuarter(period)
      ? []
      : monthNamesOf(period)
          .slice(0, 2)
          .map((month) => {
            const paise = Math.min(leftPaise, months.get(periodOfMonth(month, false)) ?? 0)
            leftPaise -= paise
            return due(monthDueDay(month), paise)
          })
    return [...before, due(returnDay, leftPaise)].filter(({ paise }) => paise > 0)
  })
}

/** Who enters what they pay only from some day on has paid what was due long before. */
const KNOWN_DAYS_BEFORE = 90

/** The portal asks for whole rupees of each tax. */
const ROUNDED_PAISE = 5_00

/** Still to come in the month of a day. */
const isSoon =
  (day: string) =>
  ({ dueDay }: Due): boolean =>
    dueDay >= day && dueDay.slice(0, 7) === day.slice(0, 7)

const leftOf = (dues: readonly Due[]): number => total(dues, ({ leftPaise }) => leftPaise)

/** Nobody's books agree with the portal to the rupee: a tenth may be left open. */
const isOpen = ({ paise, leftPaise }: Pick<Due, 'paise' | 'leftPaise'>): boolean =>
  leftPaise > paise / 10

/** Late, and not paid. */
const isLate =
  (day: string) =>
  (due: Due): boolean =>
    due.dueDay < day && due.filedOn >= day && isOpen(due)

const periodsOf = (dues: readonly Due[]): Set<string> => new Set(dues.map(({ period }) => period))

/** What is paid in time, and just as asked for: something older may have been paid without being entered here. */
const justPaid = (dues: readonly Due[], day: string, paise: number): Due | undefined =>
  dues.filter(isSoon(day)).find((due) => Math.abs(due.leftPaise - paise) <= ROUNDED_PAISE)

/**
 * What is left of all tax that is paid in money, after the payments up to a day. One that is no other's pays the
 * oldest first, as the portal asks for it.
 * @param own a payment of that day that is not to count
 */
function duesAfter(shop: Shop, day: string, own = 0): Due[] {
  const sums = sumsOf(shop, { from: FIRST_DAY, to: day }, 'day', ['expense', 'journal'])
  const payments = [...new Set(sums.map(({ group }) => group))]
    .toSorted()
    .map((paidOn) => ({ paidOn, paise: gstPaidIn(sums, paidOn) - (paidOn === day ? own : 0) }))
    .filter(({ paise }) => paise > 0)
  const first = payments[0]?.paidOn ?? day
  const dues = duesOf(shop).filter(
    ({ returnDay }) => returnDay >= dayPlus(first, -KNOWN_DAYS_BEFORE),
  )
  for (const { paidOn, paise } of payments) {
    const just = justPaid(dues, paidOn, paise)
    if (just) {
      just.leftPaise = 0
      continue
    }
    // What was nearly paid waits until the others are: else each month would owe a little more than the one before.
    const asked = dues.filter((due) => isOpen(due) && due.dueDay.slice(0, 7) <= paidOn.slice(0, 7))
    let left = paise
    for (const due of [...asked, ...dues]) {
      if (due.filedOn < paidOn) continue
      const part = Math.min(left, due.leftPaise)
      due.leftPaise -= part
      left -= part
    }
  }
  return dues
}

/** What is paid by now, or by a day, of the tax that the return of a quarter asks for. Months are paid with theirs. */
export const paidForQuarter = (shop: Shop, period: string, day = LAST_DAY): number =>
  isQuarter(period)
    ? duesAfter(shop, day)
        .filter((due) => due.period === period)
        .reduce((sum, { paise, leftPaise }) => sum + paise - leftPaise, 0)
    : 0

/** Tax that is still to be paid with a return, or will be. */
interface OpenTax {
  days: Days
  dueDay: string
  leftPaise: number
  isOver: boolean
}

/** Of each return that is not filed, the oldest first, with the one whose period is still running. */
export function taxToPay(shop: Shop, today: string): OpenTax[] {
  const dues = duesAfter(shop, today).filter(({ filedOn }) => filedOn === LAST_DAY)
  return [...Map.groupBy(dues, ({ period }) => period)].flatMap(([period, parts]) => {
    const days = daysOfPeriod(period)
    const isOver = days.to < today
    const leftPaise = leftOf(parts)
    // What is still running has no last word.
    const paise = isOver ? total(parts, (one) => one.paise) : 0
    const dueDay = parts[0]?.returnDay ?? ''
    return days.from <= today && isOpen({ paise, leftPaise })
      ? { days, dueDay, leftPaise, isOver }
      : []
  })
}

/** A return that is about to be filed, with what was paid of it. */
export function withPaid(shop: Shop, filing: GstFiling): GstFiling {
  const { returnType, status, period, netPayablePaise } = filing
  if (returnType !== 'GSTR3B' || status !== 'REVIEWED') return filing
  return { ...filing, paidPaise: Math.min(netPayablePaise, paidForQuarter(shop, period)) }
}

/**
 * What of a payment to the government is tax: all of it, unless it comes to the tax that is late and what the law asks
 * for beside that. Only such a sum tells that somebody was late, for older tax may have been paid without being entered.
 * @param own what of it stands in the books already, when it is changed
 */
export function taxInPayment(shop: Shop, day: string, paise: number, own = 0): number {
  const dues = duesAfter(shop, day, own)
  if (justPaid(dues, day, paise)) return paise
  const soon = dues.filter(isSoon(day))
  const latePaise = leftOf(dues.filter(isLate(day)))
  // The tax may have been paid by itself that day, and its fee after it.
  const late = duesAfter(shop, dayPlus(day, -1)).filter(isLate(day))
  const { fee, salesFee } = feesOn(shop, day, periodsOf(late.length > 0 ? late : soon))
  const wasLate = late.length > 0 || fee > 0

  const comesTo = (asked: number, most: number): boolean => Math.abs(paise - asked) <= most
  // Also where an earlier payment had been more than its tax.
  const isInTime = [leftOf(soon), total(soon, (due) => due.paise)].some((asked) =>
    comesTo(asked, asked / 10),
  )
  if (isInTime && !wasLate) return paise

  // Who pays a fixed sum for the first months of a quarter owes interest from the day of its return on.
  const costs = (['dueDay', 'returnDay'] as const).flatMap((since) => {
    const interest = total(late, (due) => interestOn(due.leftPaise, daysApart(due[since], day)))
    return [
      { cost: fee + interest, most: ROUNDED_PAISE + (isInTime ? 0 : fee / 10) },
      // Few say here that they have filed their sales: only the very sum tells that they paid its fee.
      { cost: fee + interest + salesFee, most: ROUNDED_PAISE },
      { cost: salesFee, most: ROUNDED_PAISE },
    ]
  })
  const taxes = [latePaise + leftOf(soon), ...(wasLate ? [latePaise] : [])]
  const isAsked = (tax: number): boolean =>
    costs.some(({ cost, most }) => cost > 0 && comesTo(tax + cost, most))
  return Math.min(paise, taxes.find(isAsked) ?? paise)
}
