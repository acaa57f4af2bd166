import { pluralS } from '#/i18n/pluralS'
import { tr, trf } from '#/i18n/tr'

/** Days below zero are still to come. */
export function dueWords(days: number): string {
  const count = Math.abs(days)
  if (days > 0) return trf('{0} day{1} overdue', count, pluralS(count))
  return days === 0 ? tr('Due today') : trf('Due in {0} day{1}', count, pluralS(count))
}

/** Since when a customer owes; without a bill it is all from before the shop kept its books here. */
export const owesSince = (days: number, billCount: number): string =>
  billCount === 0
    ? tr('Old balance')
    : trf('{0} · {1} bill{2}', dueWords(days), billCount, pluralS(billCount))
