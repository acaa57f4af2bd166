export const SHOP_CLOCK_OFFSET_MIN = 330

const MINUTE_MS = 60_000
const inShop = (at: number, offsetMin = SHOP_CLOCK_OFFSET_MIN): Date =>
  new Date(at + offsetMin * MINUTE_MS)

/** "YYYY-MM-DD" of an instant, by the shop's clock. */
export const shopDay = (at: number, offsetMin?: number): string =>
  inShop(at, offsetMin).toISOString().slice(0, 10)

/** The minute of the shop's day, from 0 to 1439. */
export function shopMinutes(at: number): number {
  const time = inShop(at)
  return time.getUTCHours() * 60 + time.getUTCMinutes()
}

const TIME = /^([01]?\d|2[0-3]):([0-5]\d)$/

/** "9:30" or "09:30" as the minute of the day, null for anything else. */
export function minutesOfText(text: string): number | null {
  const found = TIME.exec(text.trim())
  return found ? Number(found[1]) * 60 + Number(found[2]) : null
}

const twoDigits = (value: number): string => String(value).padStart(2, '0')

export const textOfMinutes = (minutes: number): string =>
  `${twoDigits(Math.floor(minutes / 60))}:${twoDigits(minutes % 60)}`

/** Whole minutes that have passed, as the clocks on tables and tickets show them. */
export const minutesSince = (start: number, now: number): number =>
  Math.max(0, Math.floor((now - start) / MINUTE_MS))
