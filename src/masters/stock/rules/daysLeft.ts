const DAY_MS = 86_400_000

const dayNumber = (text: string | null | undefined): number | null => {
  const [, year, month, day] = /^(\d{4})-(\d{2})-(\d{2})/.exec(text ?? '') ?? []
  return day === undefined ? null : Date.UTC(Number(year), Number(month) - 1, Number(day)) / DAY_MS
}

/** The days from the second day to the first, below zero once the first is past; null for a text that is no day. */
export function daysLeft(
  day: string | null | undefined,
  from: string | null | undefined,
): number | null {
  const [last, first] = [dayNumber(day), dayNumber(from)]
  return last === null || first === null ? null : last - first
}
