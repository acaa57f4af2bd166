/*
 * Writes a raw value by the kind of its column. Empty text becomes a dash before the kind matters,
 * and a kind without a case is treated as a label.
 */
import { textOf } from '#/billing/textOf'
import { formatPaise, qtyText } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { shortDate } from '#/ui/dates'
import { rowLabel } from '#/books/reports/rules/rowLabel'

/** A value as the column of its kind shows it. */
export function cellText(kind: string, value: unknown): string {
  const text = textOf(value)
  if (text === '') return '-'
  switch (kind) {
    case 'paise':
      return typeof value === 'number' ? formatPaise(value) : text
    case 'date':
      // Drops a time behind the day: '2026-04-10T09:30' is read as '2026-04-10'.
      return shortDate(text.slice(0, 10))
    case 'qty':
      return qtyText(text)
    default:
      return rowLabel(text, tr)
  }
}
