const DAY_MS = 86_400_000

export type DueBucket = 'overdue' | 'today' | 'week' | 'later' | 'none'

const dayAt = (text: string | null | undefined): number =>
  /^\d{4}-\d{2}-\d{2}/.test(text ?? '') ? Date.parse((text ?? '').slice(0, 10)) : Number.NaN

/** Both are calendar days; a time after them counts for nothing. */
export function dueBucket(day: string | null | undefined, today: string): DueBucket {
  const days = (dayAt(day) - dayAt(today)) / DAY_MS
  if (Number.isNaN(days)) return 'none'
  if (days < 0) return 'overdue'
  if (days === 0) return 'today'
  return days <= 7 ? 'week' : 'later'
}

export function dueCounts(
  days: readonly (string | null | undefined)[],
  today: string,
): Record<'overdue' | 'today' | 'week', number> {
  const counts = { overdue: 0, today: 0, week: 0, later: 0, none: 0 }
  for (const day of days) counts[dueBucket(day, today)]++
  const { overdue, today: dueToday, week } = counts
  return { overdue, today: dueToday, week }
}
