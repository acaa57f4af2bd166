import type { CalendarEntry } from '#/tax/compliance/client'
import { indiaDay } from '#/billing/indiaDay'
import { filesQuarterly } from '#/tax/returns/rules/filesQuarterly'
import { addDays } from '#/billing/lawDays'
import { periodLabel } from '#/tax/returns/rules/returnPeriods'
import type { Shop } from '../../frame/shop'
import { creditOn, sumsOf } from '../books/books'
import { ALL_DAYS, LAST_DAY, type Sum } from '../books/voucher'
import { businessOf } from '../business/business'
import { expenses } from '../expenses/entries'
import { byMonth, settledReturns } from './creditLeft'
import { deductedIn } from './deducted'
import { isFiled } from './filings'
import { sumOf } from './monthTax'
import { daysOfMonth, monthAfter, monthNamesOf, periodOfMonth, quarterOfMonth } from './periods'

type Form = 'PMT06' | 'TDS' | 'TCS'

const nextMonth = (month: string, day: number): string =>
  new Date(Date.UTC(Number(month.slice(0, 4)), Number(month.slice(5)), day))
    .toISOString()
    .slice(0, 10)

const entryOf = (form: Form, month: string, dueDate: string, today: string): CalendarEntry => {
  const key = periodOfMonth(month, false)
  return {
    key: `${form}-${key}`,
    form,
    periodLabel: periodLabel(key),
    dueDate,
    filed: false,
    optional: false,
    overdue: dueDate < today,
  }
}

/** The months whose tax the shop still holds: what it has paid was for the oldest. */
function heldMonths(shop: Shop, sums: readonly Sum[], account: 'tds' | 'tcs'): string[] {
  let left = creditOn(sums, { account })
  if (left <= 0) return []
  const kept = new Map<string, number>()
  const add = (month: string, paise: number): void =>
    void kept.set(month, (kept.get(month) ?? 0) + paise)
  for (const sum of sums) if (sum.type !== 'journal') add(sum.group, creditOn([sum], { account }))
  for (const { day, paidDebt } of expenses(shop).list({ where: { voidedAt: null } })) {
    if (paidDebt?.account === account) add(day.slice(0, 7), paidDebt.paise)
  }
  return [...kept]
    .toSorted(([a], [b]) => (a < b ? 1 : -1))
    .flatMap(([month, paise]) => {
      if (left <= 0 || paise <= 0) return []
      left -= paise
      return month
    })
}

/** Money for the government, which names none of its taxes. */
export const gstPaidIn = (sums: readonly Sum[], month: string): number =>
  sums
    .filter(({ type, group }) => (type === 'expense' || type === 'journal') && group === month)
    .flatMap(({ amounts }) => amounts)
    .reduce((sum, { account, tax, paise }) => sum + (account === 'gst' && !tax ? paise : 0), 0)

const dueOfTax = (month: string): string => nextMonth(month, 25)

/**
 * Whoever files quarterly pays for the first two months of a quarter before its return: what their credit does not
 * cover, until it is paid.
 */
function unpaidMonths(shop: Shop, sums: readonly Sum[], today: string): string[] {
  const business = businessOf(shop)
  const { registrationType, gstFilingFrequency, formerFrequencies } = business
  if (registrationType !== 'regular') return []
  if (gstFilingFrequency !== 'QUARTERLY' && !formerFrequencies) return []
  const due = new Map(
    settledReturns(shop, LAST_DAY, byMonth).map(({ period, cash, reverse }) => [
      period,
      sumOf(cash) + sumOf(reverse),
    ]),
  )
  return [...due].flatMap(([period, paise]) => {
    // What is filed for a whole quarter is no month.
    if (paise <= 0 || period.startsWith('Q') || isFiled(shop, 'GSTR3B', period)) return []
    const [first, second, third] = monthNamesOf(quarterOfMonth(period)) as [string, string, string]
    const [month] = monthNamesOf(period) as [string]
    if (month === third || !filesQuarterly(business, month)) return []
    // The law leaves a fixed sum to whoever would rather not reckon each month: the rest is paid with the return.
    if (today > dueOfTax(month) && gstPaidIn(sums, monthAfter(month)) > 0) return []
    const paidPaise = [second, third, monthAfter(third)].reduce(
      (sum, paidIn) => sum + gstPaidIn(sums, paidIn),
      0,
    )
    const before = month === second ? (due.get(periodOfMonth(first, false)) ?? 0) : 0
    return paidPaise < before + paise ? month : []
  })
}

const FORM_DAYS = 30

/** On the 7th, and that of March at the end of April. */
function dueOfTds(month: string, deducted: ReturnType<typeof deductedIn>): string {
  const own = deducted.filter((one) => one.month === month)
  const { to } = daysOfMonth(month)
  return own.length > 0 && own.every(({ hasOwnForm }) => hasOwnForm)
    ? (addDays(to, FORM_DAYS) ?? to)
    : nextMonth(month, month.endsWith('-03') ? 30 : 7)
}

/** Tax that has to be paid before any return asks for it: every day that it is late costs interest. */
export function paymentsDue(shop: Shop): CalendarEntry[] {
  const today = indiaDay(shop.db.now())
  const sums = sumsOf(shop, ALL_DAYS, 'month')
  const deducted = deductedIn(shop)
  return [
    ...unpaidMonths(shop, sums, today).map((month) =>
      entryOf('PMT06', month, dueOfTax(month), today),
    ),
    ...heldMonths(shop, sums, 'tds').map((month) =>
      entryOf('TDS', month, dueOfTds(month, deducted), today),
    ),
    ...heldMonths(shop, sums, 'tcs').map((month) =>
      entryOf('TCS', month, nextMonth(month, 7), today),
    ),
  ]
}
