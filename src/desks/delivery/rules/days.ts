import { isIsoDate, isMonth } from '#/billing/calendarDay'
import { dayPlus, daysApart } from '#/billing/lawDays'
import { millisToQtyString } from '#/billing/units'
import { trk } from '#/i18n/tr'

export const DELIVERY_STATUSES = ['ACTIVE', 'PAUSED', 'STOPPED'] as const
export type StoredStatus = (typeof DELIVERY_STATUSES)[number]
export type DeliveryStatus = StoredStatus | 'ENDED'

/** The usual quantity was delivered, nothing, or another quantity. */
export const MARK_STATUSES = ['DELIVERED', 'SKIPPED', 'CHANGED'] as const
export type MarkStatus = (typeof MARK_STATUSES)[number]

/** The week days of a delivery, as seven bits: the lowest is Monday. */
export const EVERY_DAY = 127
export const MARK_DAYS_BACK = 62
/** So long a mark needs no reason. */
export const MARK_FREE_DAYS_BACK = 7
export const MARK_REASON_MIN = 3
export const QTY_MAX_MILLI = 99_999_999
export const CANS_MAX = 9999

/** What tells on which days somebody gets something. Days are texts, "YYYY-MM-DD". */
export interface SubscriptionTerms {
  startOn: string
  /** The last day of it. */
  endOn?: string | null
  status: StoredStatus
  /** The first day without a delivery. */
  stoppedOn?: string | null
  pausedFrom?: string | null
  /** Without one it is paused until somebody resumes it. */
  pausedUntil?: string | null
  monthDay?: number | null
  daysMask: number
}

export const isDay = (value: unknown): value is string =>
  typeof value === 'string' && /^\d{4}-\d{2}-\d{2}$/.test(value) && isIsoDate(value)

export const monthOf = (day: string): string => day.slice(0, 7)

const lastNumberIn = (month: string): number =>
  new Date(Date.UTC(Number(month.slice(0, 4)), Number(month.slice(5)), 0)).getUTCDate()

export const lastDayOf = (month: string): string => `${month}-${lastNumberIn(month)}`

export const monthDays = (month: string): string[] =>
  Array.from({ length: lastNumberIn(month) }, (_, at) => dayPlus(`${month}-01`, at))

export const previousMonth = (month: string): string => monthOf(dayPlus(`${month}-01`, -1))

/** From 1 for Monday to 7 for Sunday. */
export const weekdayOf = (day: string): number => new Date(`${day}T00:00:00Z`).getUTCDay() || 7

/** Day 31 falls on the 30th of a month that has no 31st. */
export const monthlyDayIn = (month: string, monthDay: number): string =>
  `${month}-${String(Math.min(monthDay, lastNumberIn(month))).padStart(2, '0')}`

export function maskOf(days: readonly number[]): number | null {
  if (days.some((day) => !Number.isInteger(day) || day < 1 || day > 7)) return null
  return days.reduce((mask, day) => mask | (1 << (day - 1)), 0) || null
}

export const daysOf = (mask: number): number[] =>
  [1, 2, 3, 4, 5, 6, 7].filter((day) => mask & (1 << (day - 1)))

export const onWeekday = (mask: number, day: string): boolean =>
  (mask & (1 << (weekdayOf(day) - 1))) !== 0

/** Thousandths of the item's unit; null for what is no quantity. */
export function qtyMilli(text: string): number | null {
  const [, whole, decimals = ''] = /^(\d{1,5})(?:\.(\d{1,3}))?$/.exec(text) ?? []
  return whole === undefined ? null : Number(whole) * 1000 + Number(decimals.padEnd(3, '0'))
}

/** The shortest decimal text: "1.5". */
export const milliQty = (milli: number): string => millisToQtyString(milli)

export const sumQty = (texts: readonly string[]): string =>
  milliQty(texts.reduce((sum, text) => sum + (qtyMilli(text) ?? 0), 0))

export const isWholeQty = (text: string): boolean => {
  const milli = qtyMilli(text)
  return milli !== null && milli % 1000 === 0
}

/** What was typed, as it is sent: " 1.50 " is "1.5". Null for what is no quantity. */
export function cleanQty(typed: string): string | null {
  const milli = qtyMilli(typed.trim())
  return milli === null ? null : milliQty(milli)
}

export const pausedOn = (
  { status, pausedFrom, pausedUntil }: SubscriptionTerms,
  day: string,
): boolean =>
  status === 'PAUSED' &&
  Boolean(pausedFrom && pausedFrom <= day) &&
  (!pausedUntil || day <= pausedUntil)

const hasEnded = ({ endOn }: SubscriptionTerms, day: string): boolean =>
  Boolean(endOn && day > endOn)

const hasStopped = ({ status, stoppedOn }: SubscriptionTerms, day: string): boolean =>
  status === 'STOPPED' && Boolean(stoppedOn && day >= stoppedOn)

/** Whether something is to be delivered on the day. */
export function plannedOn(terms: SubscriptionTerms, day: string): boolean {
  if (day < terms.startOn || hasEnded(terms, day)) return false
  if (hasStopped(terms, day) || pausedOn(terms, day)) return false
  const { monthDay, daysMask } = terms
  return monthDay ? day === monthlyDayIn(monthOf(day), monthDay) : onWeekday(daysMask, day)
}

export function statusOn(terms: SubscriptionTerms, day: string): DeliveryStatus {
  const { status, stoppedOn } = terms
  if (status === 'STOPPED' && (!stoppedOn || day >= stoppedOn)) return 'STOPPED'
  if (hasEnded(terms, day)) return 'ENDED'
  return pausedOn(terms, day) ? 'PAUSED' : 'ACTIVE'
}

/** Why a day cannot be marked. One on which the household is away can be: somebody was there after all. */
export function markDayProblem(
  terms: SubscriptionTerms,
  day: string,
  today: string,
): string | null {
  if (!isDay(day)) return trk('Not a real date')
  if (day > today) return trk('A delivery cannot be marked for a day still to come')
  if (daysApart(day, today) > MARK_DAYS_BACK) {
    return trk('Too old to mark (more than 62 days ago)')
  }
  if (day < terms.startOn) return trk('Before this delivery started')
  if (hasEnded(terms, day)) return trk('After this delivery ended')
  return hasStopped(terms, day) ? trk('After this delivery stopped') : null
}

/** A mark that comes late needs a reason. */
export function markReasonProblem(
  day: string,
  judgedOn: string,
  reason: string | null | undefined,
): string | null {
  const isLate = isDay(day) && daysApart(day, judgedOn) > MARK_FREE_DAYS_BACK
  return isLate && (reason ?? '').trim().length < MARK_REASON_MIN
    ? trk('A mark more than 7 days back needs a reason')
    : null
}

interface MarkedQuantity {
  status: string
  quantity: string
  cansReturned?: number | undefined
}

export function markQtyProblem(
  { status, quantity, cansReturned = Number.NaN }: MarkedQuantity,
  tracksCans: boolean,
): string | null {
  if (!MARK_STATUSES.some((known) => known === status)) return trk('Unknown mark')
  // However many digits it has: what is too large is told apart from what is no number.
  const [, whole, decimals = ''] = /^(\d+)(?:\.(\d{1,3}))?$/.exec(quantity) ?? []
  if (whole === undefined) return trk('Quantity must be a number with up to 3 decimals')
  const milli = Number(whole) * 1000 + Number(decimals.padEnd(3, '0'))
  if (status === 'SKIPPED' && milli !== 0) return trk('A skipped day delivers nothing')
  if (status !== 'SKIPPED' && milli === 0) return trk('Mark the day skipped instead of 0')
  if (milli > QTY_MAX_MILLI) return trk('Quantity is too large')
  if (tracksCans && milli % 1000 !== 0) return trk('Cans are whole numbers')
  const areCansRight =
    Number.isInteger(cansReturned) && cansReturned >= 0 && cansReturned <= CANS_MAX
  return areCansRight ? null : trk('Cans returned must be 0 to 9999')
}

/** Why no bills can be made for a month yet. */
export function billableMonthProblem(month: string, today: string): string | null {
  if (!isMonth(month)) return trk('month must be YYYY-MM')
  if (month > monthOf(today)) return trk('This month has not started')
  return month === monthOf(today) && today !== lastDayOf(month)
    ? trk('The month is not over yet: make its bills on its last day or after')
    : null
}
