const DAY_MS = 86_400_000

type Day = string | null | undefined

/** The year, month and day that a text begins with; the calendar is not asked. */
function partsOf(day: Day): [number, number, number] | null {
  const found = /^(\d{4})-(\d{2})-(\d{2})/.exec(day ?? '')
  return found && [Number(found[1]), Number(found[2]), Number(found[3])]
}

function timeOf(day: Day): number | null {
  const parts = partsOf(day)
  return parts && Date.UTC(parts[0], parts[1] - 1, parts[2])
}

export function addDays(day: Day, days: number): string | null {
  const time = timeOf(day)
  return time === null ? null : new Date(time + days * DAY_MS).toISOString().slice(0, 10)
}

export function daysBetween(from: Day, to: Day): number | null {
  const [start, end] = [timeOf(from), timeOf(to)]
  return start === null || end === null ? null : Math.round((end - start) / DAY_MS)
}

/** For what is known to be a day. */
export const dayPlus = (day: string, days: number): string => addDays(day, days) ?? day

export const daysApart = (from: string, to: string): number => daysBetween(from, to) ?? 0

/** The year in which the financial year of a day began. */
export function fyStartYear(day: Day): number | null {
  const parts = partsOf(day)
  return parts && (parts[1] >= 4 ? parts[0] : parts[0] - 1)
}

/** "2025-26", by the year in which it begins. */
export const yearName = (start: number): string =>
  `${start}-${String((start + 1) % 100).padStart(2, '0')}`

/** The three financial years before the present one, as in "2024-25", newest first. */
export function annualReturnYears(today: string): string[] {
  const current = fyStartYear(today)
  return current === null ? [] : [1, 2, 3].map((back) => yearName(current - back))
}

/** When the annual return for the year of a day was filed. */
export function filedDayFor(
  filed: Readonly<Record<string, string | null>> | null | undefined,
  day: string,
): string | null {
  const year = fyStartYear(day)
  return (year !== null && filed?.[yearName(year)]) || null
}

/** The last day on which a credit note still reduces the tax of an invoice. */
export function creditNoteDeadline(invoiceDay: string, filedDay: string | null): string | null {
  const year = fyStartYear(invoiceDay)
  if (year === null) return null
  const november = `${year + 1}-11-30`
  const filed = partsOf(filedDay) && filedDay?.slice(0, 10)
  return filed && filed < november ? filed : november
}

export function creditNotePastDeadline(
  invoiceDay: string,
  creditNoteDay: string,
  filedDay: string | null,
): boolean {
  const deadline = creditNoteDeadline(invoiceDay, filedDay)
  return deadline !== null && creditNoteDay.slice(0, 10) > deadline
}
