/*
 * Reads the expiry month typed for a batch, writes it back as text and tells how near it is,
 * counting in UTC throughout so that the time zone of the device cannot shift the month.
 */
import { hasExpiry } from '#/trade/rules/expiryDay'

const DAY_MS = 86_400_000

export const NEAR_EXPIRY_DAYS = 30

/** "3/27" as printed on a strip: the last moment of that month. */
export function parseExpiry(text: string, now: number = Date.now()): number | null {
  const found = /^(\d{1,2})\s*[/\-.]\s*(\d{2}|\d{4})$/.exec(text.trim())
  if (!found) return null
  const [month, typedYear] = [Number(found[1]), Number(found[2])]
  const year = found[2]?.length === 2 ? 2000 + typedYear : typedYear
  const thisYear = new Date(now).getUTCFullYear()
  if (month < 1 || month > 12 || year < thisYear - 1 || year > thisYear + 25) return null
  // Date.UTC counts months from 0, so 3 means April: "3/27" gives 1 April 2027 less one
  // millisecond, the end of 31 March.
  return Date.UTC(year, month) - 1
}

const dayOf = (time: number | null | undefined): string | null => {
  if (time == null) return null
  const date = new Date(time)
  // toISOString throws on an invalid date, hence the check before it.
  return Number.isNaN(date.getTime()) ? null : date.toISOString().slice(0, 10)
}

/** "03/2027", or null for goods that do not expire. */
export function formatExpiry(time: number | null | undefined): string | null {
  const day = dayOf(time)
  return day && hasExpiry(day) ? `${day.slice(5, 7)}/${day.slice(0, 4)}` : null
}

export function expiryState(
  time: number | null | undefined,
  now: number = Date.now(),
): 'none' | 'expired' | 'near' | 'ok' {
  if (time == null || !hasExpiry(dayOf(time))) return 'none'
  if (time < now) return 'expired'
  return time - now <= NEAR_EXPIRY_DAYS * DAY_MS ? 'near' : 'ok'
}
