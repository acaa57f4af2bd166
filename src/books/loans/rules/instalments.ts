import { indiaDay } from '#/billing/indiaDay'

const DAY_MS = 86_400_000

const repaymentKey = (kind: string, loanId: string, day: string, amountPaise: number): string =>
  `${kind}:${loanId.slice(-12)}:${day}:${amountPaise}`

/** The same amount on the same day to the same loan is one payment, however often it is sent. */
export const emiIdempotencyKey = (loanId: string, day: string, amountPaise: number): string =>
  repaymentKey('emi', loanId, day, amountPaise)

export const prepaymentIdempotencyKey = (
  loanId: string,
  day: string,
  amountPaise: number,
): string => repaymentKey('pre', loanId, day, amountPaise)

const todayAt = (now: number | Date): number => Date.parse(indiaDay(now))

/** The day in a month that lies `months` after January of `year`, or that month's last one. */
function dayInMonth(year: number, months: number, day: number): Date {
  const lastDay = new Date(Date.UTC(year, months + 1, 0)).getUTCDate()
  return new Date(Date.UTC(year, months, Math.min(day, lastDay)))
}

/** When a loan's instalments fall due. Each keeps the day of the first one. */
export function instalmentDates(startDate: string, count: number): Date[] {
  const start = new Date(startDate.slice(0, 10))
  const year = start.getUTCFullYear()
  const firstMonth = start.getUTCMonth() + 1
  const day = dayInMonth(year, firstMonth, start.getUTCDate()).getUTCDate()
  return Array.from({ length: count }, (_, index) => dayInMonth(year, firstMonth + index, day))
}

/** By the calendar alone: what is due today stays next for the whole day, paid or not. */
export function nextInstalment(
  loan: { startDate: string; tenureMonths: number },
  now: number | Date = Date.now(),
): { number: number; dueDate: Date } | null {
  const today = todayAt(now)
  const dates = instalmentDates(loan.startDate, loan.tenureMonths)
  const at = dates.findIndex((dueDate) => dueDate.getTime() >= today)
  const dueDate = dates[at]
  return dueDate ? { number: at + 1, dueDate } : null
}

export function dueInWords(dueDate: Date, now: number | Date = Date.now()): string {
  const days = Math.round((dueDate.getTime() - todayAt(now)) / DAY_MS)
  if (days <= 0) return 'due today'
  return days === 1 ? 'due tomorrow' : `due in ${days} days`
}

/** 1250 is "12.5%". */
export const ratePercent = (bps: number): string => `${bps / 100}%`
