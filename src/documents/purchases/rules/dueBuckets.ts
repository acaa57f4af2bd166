/*
 * Turns the days left until a bill is due into a bucket with its label, or into a kind with a
 * count to word it by.
 */
import { trk } from '#/i18n/tr'

/** When open bills are due, the most pressing first. */
export const DUE_BUCKETS = ['overdue', 'week', 'month', 'later'] as const

export type DueBucket = (typeof DUE_BUCKETS)[number]

export const DUE_BUCKET_LABEL = {
  overdue: trk('Past due'),
  week: trk('Due in the next 7 days'),
  month: trk('Due in 8 to 30 days'),
  later: trk('Due later'),
} as const satisfies Record<DueBucket, string>

/**
 * Both limits belong to the nearer bucket: 0 and 7 give 'week', 30 gives 'month', 31 gives
 * 'later'.
 */
export function dueBucketOf(daysFromToday: number): DueBucket {
  if (daysFromToday < 0) return 'overdue'
  if (daysFromToday <= 7) return 'week'
  return daysFromToday <= 30 ? 'month' : 'later'
}

interface DueWhen {
  kind: 'late' | 'today' | 'tomorrow' | 'soon'
  count: number
}

/**
 * Lateness is counted upwards: -3 gives 'late' with 3.
 */
export function dueWhen(days: number): DueWhen {
  if (days < 0) return { kind: 'late', count: -days }
  if (days === 0) return { kind: 'today', count: 0 }
  return { kind: days === 1 ? 'tomorrow' : 'soon', count: days }
}
