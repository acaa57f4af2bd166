import { isIsoDate } from '#/billing/calendarDay'
import { addDays } from '#/billing/lawDays'

const LARGEST_READING = 9_999_999

/** On the odometer, when the next service is due. */
export function nextServiceKmOf(
  kmReading: number | null | undefined,
  afterKm: number | null | undefined,
): number | null {
  if (kmReading == null || !afterKm || afterKm < 0) return null
  const dueAt = kmReading + afterKm
  return Number.isSafeInteger(dueAt) && dueAt <= LARGEST_READING ? dueAt : null
}

/** So many months after a day: the same day of the month, or the last one of a shorter month. */
export function nextServiceDayOf(
  day: string | null | undefined,
  afterMonths: number | null | undefined,
): string | null {
  if (!day || !isIsoDate(day) || !afterMonths || afterMonths < 0) return null
  const [year, month, date] = day.split('-').map(Number) as [number, number, number]
  const last = new Date(Date.UTC(year, month + afterMonths, 0))
  last.setUTCDate(Math.min(date, last.getUTCDate()))
  return last.toISOString().slice(0, 10)
}

/** The last day of a warranty that runs from the day on which the work was handed back. */
export function repairWarrantyTill(
  handedBack: string | null | undefined,
  days: number | null | undefined,
): string | null {
  const day = handedBack?.slice(0, 10) ?? ''
  return days && days > 0 && isIsoDate(day) ? addDays(day, days) : null
}

export const repairUnderWarranty = (till: string | null | undefined, today: string): boolean =>
  Boolean(till) && (till ?? '') >= today
