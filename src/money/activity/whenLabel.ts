import { getLang, tr } from '#/i18n/tr'
import { dateText, istParts, type Moment, timeText } from '#/ui/dates'

/** "Today, 3:07 PM", "Yesterday, 11:50 PM" or "5 Apr, 9:00 AM", by India's days. */
export function whenLabel(at: Moment, now: Moment = Date.now()): string {
  const days = (istParts(now)?.dayNumber ?? 0) - (istParts(at)?.dayNumber ?? 0)
  const day =
    days <= 0
      ? tr('Today')
      : days === 1
        ? tr('Yesterday')
        : dateText(at, getLang(), { year: false })
  return `${day}, ${timeText(at, true)}`
}
