const DAY = /^\d{4}-\d{2}-\d{2}$/

/** Midnight UTC of a typed "YYYY-MM-DD" as an ISO time, or null when the calendar has no such day. */
export function isoDay(text: string | null | undefined): string | null {
  const day = (text ?? '').trim()
  if (!DAY.test(day)) return null
  const time = new Date(`${day}T00:00:00.000Z`)
  // 31 April either fails or rolls over into May, depending on the engine.
  if (Number.isNaN(time.getTime())) return null
  const iso = time.toISOString()
  return iso.startsWith(day) ? iso : null
}
