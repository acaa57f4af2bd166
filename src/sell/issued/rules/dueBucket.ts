/*
 * Sorts due days by their distance in whole days from a given today, and counts those that are
 * late or near.
 */
import { isoDay } from '#/billing/isoDay'

export type DueBucket = 'overdue' | 'today' | 'week' | 'later' | 'none'

const DAY_MS = 86_400_000
const WEEK_DAYS = 7

/** Milliseconds of a day, whatever time stands behind it. */
const dayMs = (text: string | null | undefined): number =>
  Date.parse(isoDay(text?.slice(0, 10)) ?? '')

/** How soon something is due. */
export function dueBucket(day: string | null | undefined, today: string): DueBucket {
  const days = (dayMs(day) - dayMs(today)) / DAY_MS
  // An unreadable or missing day gives NaN, which fails each comparison below and would end up as
  // later.
  if (Number.isNaN(days)) return 'none'
  if (days < 0) return 'overdue'
  if (days === 0) return 'today'
  return days <= WEEK_DAYS ? 'week' : 'later'
}

export function dueCounts(
  days: readonly (string | null | undefined)[],
  today: string,
): Record<'overdue' | 'today' | 'week', number> {
  const counts = { overdue: 0, today: 0, week: 0 }
  for (const day of days) {
    const bucket = dueBucket(day, today)
    // Days without a date and those beyond seven days are not counted.
    if (bucket !== 'later' && bucket !== 'none') counts[bucket] += 1
  }
  return counts
}
