import { tr, trf, trk } from '#/i18n/tr'
import { indiaDay } from '#/billing/indiaDay'
import { daysBetween } from '#/billing/lawDays'
import { dayLabel } from '#/billing/upcomingRate'

/** The headings between the alerts of a list. */
const GROUPS = {
  today: trk('TODAY'),
  yesterday: trk('YESTERDAY'),
  comingUp: trk('COMING UP'),
  earlier: trk('EARLIER'),
} as const

interface AlertDay {
  /** For `tr`. */
  group: string
  text: string
}

/** When an alert is for, as people say it. What is for a whole day has no time. */
export function alertDay(moment: string, now: number, time: string | null): AlertDay {
  const day = indiaDay(moment)
  const days = daysBetween(indiaDay(now), day) ?? 0
  const label = dayLabel(day)
  switch (days) {
    case 0:
      return { group: GROUPS.today, text: time ? trf('Today, {0}', time) : tr('Today') }
    case -1:
      return { group: GROUPS.yesterday, text: time ? trf('Yesterday, {0}', time) : tr('Yesterday') }
    case 1:
      return { group: GROUPS.comingUp, text: time ? trf('Tomorrow, {0}', time) : tr('Tomorrow') }
    default:
      return days > 1
        ? { group: GROUPS.comingUp, text: trf('In {0} days · {1}', days, label) }
        : { group: GROUPS.earlier, text: time ? `${label}, ${time}` : label }
  }
}
