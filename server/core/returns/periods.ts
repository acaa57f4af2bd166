import { indiaDay } from '#/billing/indiaDay'
import { type FilesBy, filesQuarterly } from '#/tax/returns/rules/filesQuarterly'
import { periodBounds, periodOfMonth } from '#/tax/returns/rules/returnPeriods'
import { refuse } from '../../frame/refusal'
import type { Days } from '../books/voucher'

export { periodOfMonth }

/** No return covers more than a year. */
const MOST_MONTHS = 12

/** The days of a return's period such as "052026" or "Q12026". */
export function daysOfPeriod(period: string): Days {
  const bounds = periodBounds(period)
  if (!bounds) return refuse(400, 'BAD_PERIOD', 'That is not a return period.')
  return { from: bounds.from.slice(0, 10), to: bounds.to.slice(0, 10) }
}

/** The period that a shop files a month in. */
export const filedPeriodOf = (shop: FilesBy, month: string): string =>
  periodOfMonth(month, filesQuarterly(shop, month))

export const isInside = (part: Days, whole: Days): boolean =>
  part.from >= whole.from && part.to <= whole.to

export const isOver = (period: string, now: number): boolean =>
  daysOfPeriod(period).to < indiaDay(now)

/** The months of some days, each as a return names it. */
export function monthsOf({ from, to }: Days): { key: string; days: Days }[] {
  const months: { key: string; days: Days }[] = []
  let [year, month] = [Number(from.slice(0, 4)), Number(from.slice(5, 7))]
  while (months.length < MOST_MONTHS) {
    const start = `${year}-${String(month).padStart(2, '0')}`
    if (`${start}-01` > to) break
    const key = periodOfMonth(start, false)
    months.push({ key, days: daysOfPeriod(key) })
    ;[year, month] = month === 12 ? [year + 1, 1] : [year, month + 1]
  }
  return months
}

/** "2027-01" after "2026-12". */
export const monthAfter = (month: string): string =>
  new Date(Date.UTC(Number(month.slice(0, 4)), Number(month.slice(5)), 1)).toISOString().slice(0, 7)

/** The same months as the books name them: "2026-05". */
export const monthNamesOf = (period: string): string[] =>
  monthsOf(daysOfPeriod(period)).map(({ days }) => days.from.slice(0, 7))

export const daysOfMonth = (month: string): Days => daysOfPeriod(periodOfMonth(month, false))

/** The quarter that a month such as "052026" is filed in by whoever files quarterly. */
export const quarterOfMonth = (key: string): string =>
  periodOfMonth(`${key.slice(2)}-${key.slice(0, 2)}`, true)
