/** India keeps one offset all year, so this holds on every phone, whatever its time-zone tables say. */
export const INDIA_OFFSET_MS = 19_800_000

function inIndia(time: number | Date | string): string {
  const ms = typeof time === 'number' ? time : new Date(time).getTime()
  return new Date(ms + INDIA_OFFSET_MS).toISOString()
}

/** The calendar day in India, "YYYY-MM-DD", whatever time zone the phone is set to. */
export const indiaDay = (time: number | Date | string = Date.now()): string =>
  inIndia(time).slice(0, 10)

/** The time of day in India, "18:45". */
export const indiaClock = (time: number | Date | string): string => inIndia(time).slice(11, 16)

/** The first moment of a day in India. */
export const startOfDay = (day: string): number => Date.parse(`${day}T00:00:00+05:30`)
