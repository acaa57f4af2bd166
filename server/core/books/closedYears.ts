import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import { refuse } from '../../frame/refusal'
import type { Records, Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { fiscalYearOf } from '../documents/numbers'
import { daysOfYear } from './years'

/** A financial year that was closed at least once; every other year is open. */
export interface FinancialYear {
  /** "2026-27" */
  label: string
  status: 'CLOSED' | 'OPEN'
  closedAt: string
  reopenedAt?: string
  reopenReason?: string
  /** Closed when goods that were sold before they came had cost nothing yet, and those on a challan were gone. */
  soldAheadIsFree?: boolean
}

export const financialYears = (shop: Shop): Records<FinancialYear> =>
  shop.records<FinancialYear>('financialYear', 'Financial year')

/** Those that are closed now, the oldest first. */
export const closedYears = (shop: Shop): Saved<FinancialYear>[] =>
  financialYears(shop)
    .list({ where: { status: 'CLOSED' } })
    .toSorted((a, b) => (a.label < b.label ? -1 : 1))

/**
 * The closed year that keeps a day as it is: its own, or the next one after it. That began with what all days before
 * it had left, so that none of them may change either.
 */
export const closedYearOf = (shop: Shop, day: string | number): FinancialYear | null =>
  closedYears(shop).find(({ label }) => label >= fiscalYearOf(day)) ?? null

export const isYearClosed = (shop: Shop, day: string | number): boolean =>
  closedYearOf(shop, day) !== null

/** A closed year stays as it is: what belongs there counts on the first day of the next one that is open. */
export function firstOpenDay(shop: Shop, from: string): string {
  let day = from
  while (isYearClosed(shop, day)) day = addDays(daysOfYear(fiscalYearOf(day))!.to, 1)!
  return day
}

/** The day on which something stands in the books, where that is not its own: it came after its year was closed. */
export interface Booked {
  bookedOn?: string | null
}

/**
 * For what exists whether the books take it or not, such as a bill that a phone printed without a connection. It keeps
 * its day, on paper and in its GST return; in the books it counts on the first day that is open, and is kept with it.
 */
export function bookedLate(shop: Shop, moment: string): Booked {
  const own = indiaDay(moment)
  const open = firstOpenDay(shop, own)
  return open === own ? {} : { bookedOn: open }
}

/** On which day it stands in the books: whatever counts money, goods or profit asks this. */
export const bookedDay = ({ bookedOn }: Booked, moment: string): string =>
  bookedOn ?? indiaDay(moment)

/** Whether that day's year was closed when stock counted in another way: it goes on showing what it did. */
export const countsStockAsBefore = (shop: Shop, day: string): boolean =>
  financialYears(shop).first({ label: fiscalYearOf(day), status: 'CLOSED' })?.soldAheadIsFree ===
  true

/** Why nothing of that day may change any more; null while it may. */
export function yearClosedWords(shop: Shop, day: string | number): string | null {
  const year = closedYearOf(shop, day)
  if (!year) return null
  const own = fiscalYearOf(day)
  return year.label === own
    ? `${indiaDay(day)} is in ${own}, and that year is closed. The owner can open it again under Accounting › Years, with a reason.`
    : `${indiaDay(day)} is before ${year.label}, and that year is closed. The owner can open it again under Accounting › Years, with a reason.`
}

/** Every write that has a day asks this first. */
export function checkYearOpen(shop: Shop, day: string | number): void {
  const words = yearClosedWords(shop, day)
  if (words) refuse(409, 'YEAR_CLOSED', words, { label: fiscalYearOf(day) })
}
