import { tr, trf } from '#/i18n/tr'

/** How long a licence is still good for. */
export function licenceDaysLine(days: number | null): string {
  if (days === null) return tr('Does not expire')
  if (days === 0) return tr('Expires today')
  if (days < 0) {
    return days === -1 ? tr('Expired 1 day ago') : trf('Expired {0} days ago', -days)
  }
  return days === 1 ? tr('Expires in 1 day') : trf('Expires in {0} days', days)
}
