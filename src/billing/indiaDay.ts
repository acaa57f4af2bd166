const INDIA_OFFSET_MS = 19_800_000

/** The calendar day in India, "YYYY-MM-DD", whatever time zone the phone is set to. */
export function indiaDay(time: number | Date | string = Date.now()): string {
  const ms = typeof time === 'number' ? time : new Date(time).getTime()
  return new Date(ms + INDIA_OFFSET_MS).toISOString().slice(0, 10)
}

/** The first moment of a day in India. */
export const startOfDay = (day: string): number => Date.parse(`${day}T00:00:00+05:30`)
