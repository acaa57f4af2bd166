import { tr, trf } from '#/i18n/tr'

/** How long something can still be sold. */
export function daysLeftWords(days: number | null | undefined): string {
  if (days == null) return ''
  if (days < 0) return trf('Expired {0} days ago', -days)
  return days === 0 ? tr('Expires today') : trf('{0} days left', days)
}
