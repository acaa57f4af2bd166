/*
 * Words the warning about unpaid bills of micro and small suppliers: a heading with their count, a
 * note on the tax effect, and one line for each bill. The translators and the money format are
 * handed in, so nothing here depends on a language.
 */
import { dayDigits } from '#/billing/dayDigits'
import { trk } from '#/i18n/tr'

type Fill = (text: string, ...values: (string | number)[]) => string

/** An unpaid bill of a micro or small supplier, near the legal limit or past it. */
export interface MsmeDueRow {
  supplierName?: string | null
  billNumber?: string | null
  payablePaise: number
  /**
   * Only "late" is told apart; whatever else stands here reads as a day count.
   */
  level: string
  /** Below zero once late. */
  daysLeft: number
  daysUsed: number
  limitDays: number
  lastDay: string
}

export const msmeHead = (count: number, trf: Fill): string =>
  trf(
    trk('{0} unpaid bill(s) to micro or small suppliers are close to, or past, the 45-day limit.'),
    count,
  )

export const msmeNote = (tr: (text: string) => string): string =>
  tr(
    trk(
      'A payment later than 45 days is allowed as your expense only in the year you pay it (section 43B(h)). This is a warning only; ask your CA.',
    ),
  )

/**
 * A missing name or bill number drops out together with its dot. For a late bill daysLeft is
 * negative, so -3 reads "Late by 3 day(s)".
 */
export const msmeRowLine = (row: MsmeDueRow, money: (paise: number) => string, trf: Fill): string =>
  [
    row.supplierName,
    row.billNumber,
    money(row.payablePaise),
    row.level === 'late'
      ? trf(trk('Late by {0} day(s): allowed as an expense only when paid'), -row.daysLeft)
      : trf(trk('Day {0} of {1}: pay by {2}'), row.daysUsed, row.limitDays, dayDigits(row.lastDay)),
  ]
    .filter(Boolean)
    .join(' · ')
