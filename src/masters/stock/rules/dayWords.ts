import { pluralS } from '#/i18n/pluralS'
import { tr, trf } from '#/i18n/tr'

/** How far the last day of a batch is away, in calendar days. */
export function expiryWords(days: number): string {
  if (days < 0) return trf('Expired {0} day{1} ago', -days, pluralS(-days))
  return days === 0 ? tr('Expires today') : trf('Expires in {0} day{1}', days, pluralS(days))
}
