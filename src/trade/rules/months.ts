/** "2026-03" of "2026-03-14". */
export const monthOfDay = (day: string): string | null =>
  /^\d{4}-\d{2}-\d{2}$/.test(day) ? day.slice(0, 7) : null

/** So many months later, or earlier for a negative number. */
export function shiftMonth(month: string, by: number): string {
  const [year = 0, nth = 1] = month.split('-').map(Number)
  const count = year * 12 + nth - 1 + by
  return `${Math.floor(count / 12)}-${String((((count % 12) + 12) % 12) + 1).padStart(2, '0')}`
}
