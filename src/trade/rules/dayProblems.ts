import { trf } from '#/i18n/tr'
import { daysBetween } from './daysBetween'

/** How many days a date may lie from today before it looks like a wrong year. */
export const DAY_WINDOW = 366

type Typed = string | null | undefined

/** `name` begins the sentence, as in "The start date". */
export function dayFarProblem(day: Typed, today: string, name: string): string | null {
  const typed = (day ?? '').trim()
  if (typed === '') return null
  const days = daysBetween(today, typed)
  if (days === null) return trf('{0} is not a real date', name)
  return Math.abs(days) > DAY_WINDOW
    ? trf('{0} ({1}) is more than a year from today - check the year', name, typed)
    : null
}

export function futureDayProblem(day: Typed, today: string, name: string): string | null {
  const typed = (day ?? '').trim()
  if (typed === '') return null
  const days = daysBetween(today, typed)
  if (days === null) return trf('{0} is not a real date', name)
  return days > 0 ? trf('{0} cannot be after today', name) : null
}
