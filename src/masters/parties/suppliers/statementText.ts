/*
 * Puts a supplier's dues into words, for the screens and for a message in plain text. The small
 * functions each word one part, a date, a delay or the names of bills, and the statement joins
 * them with one line for each due day.
 */
import { formatPaise } from '#/billing/units'
import { dueWhen } from '#/documents/purchases/rules/dueBuckets'
import type { DueDay, SupplierStatement } from '#/documents/purchases/suppliers/client'
import { getLang, tr, trf } from '#/i18n/tr'
import { dateText } from '#/ui/dates'

/** 5 Mar 25 */
export const shortDate = (day: string | null | undefined): string =>
  dateText(day, getLang(), { yy: true })

export function whenWords(days: number): string {
  const { kind, count } = dueWhen(days)
  // Without a default, a new kind from `dueWhen` fails the type check here, as a string must be
  // returned.
  switch (kind) {
    case 'late':
      return count === 1 ? trf('Overdue by {0} day', count) : trf('Overdue by {0} days', count)
    case 'today':
      return tr('Due today')
    case 'tomorrow':
      return tr('Due tomorrow')
    case 'soon':
      return trf('Due in {0} days', count)
  }
}

/** When the bills of a day are to be paid, with what stands between that day and its words. */
export const dueWords = ({ day, daysFromToday, isUndated }: DueDay, between: string): string =>
  isUndated
    ? trf('Billed {0}, no due date', shortDate(day))
    : `${shortDate(day)}${between}${whenWords(daysFromToday)}`

/**
 * Zero days read the same as none set.
 */
export const creditWords = (days: number | null | undefined): string =>
  days ? trf('Credit days: {0}', days) : tr('No credit days set.')

/**
 * An opening balance is named as such even if it has a number; a bill without one is just called a
 * bill.
 */
export const billNames = ({ bills }: Pick<DueDay, 'bills'>): string =>
  bills
    .map(({ billNumber, isOpening }) =>
      isOpening ? tr('Opening balance') : billNumber || tr('Bill'),
    )
    .join(', ')

/** What a supplier is sent when they ask. */
export function statementText(name: string, statement: SupplierStatement): string {
  const { totals, creditDays, dueCalendar } = statement
  // Without money owed back that line is left out, and those after it move up.
  const { owesPaise = 0 } = totals
  return [
    `${tr('Supplier statement')} - ${name}`,
    `${tr('You owe them')}: ${formatPaise(totals.payablePaise)}`,
    ...(owesPaise > 0 ? [trf('They owe you {0}', formatPaise(owesPaise))] : []),
    `${tr('Past due')}: ${formatPaise(totals.overduePayablePaise)}`,
    creditWords(creditDays),
    '',
    ...(dueCalendar?.days ?? []).map(
      (due) => `${dueWords(due, ' - ')} - ${formatPaise(due.totalPaise)} (${billNames(due)})`,
    ),
  ].join('\n')
}
