import { formatPaise } from '#/billing/units'
import { shortDate } from '#/ui/dates'
import { plain } from '../rules/tradeReportTable'

/** 12.500 is 12.5, and 12.000 is 12. */
const withoutZeros = (text: string): string =>
  text.includes('.') ? text.replace(/0+$/, '').replace(/\.$/, '') : text

/** A value as the column of its kind shows it. */
export function cellText(kind: string, value: unknown): string {
  const text = plain(value)
  if (text === '') return '-'
  switch (kind) {
    case 'paise':
      return typeof value === 'number' ? formatPaise(value) : text
    case 'date':
      return shortDate(text.slice(0, 10))
    case 'qty':
      return withoutZeros(text.trim())
    default:
      return text
  }
}
