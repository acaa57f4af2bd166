/** True for a day that the calendar has, written "YYYY-MM-DD". */
export function isIsoDate(text: string): boolean {
  const typed = text.trim()
  const found = /^(\d{4})-(\d{2})-(\d{2})$/.exec(typed)
  if (!found) return false
  const day = new Date(Date.UTC(Number(found[1]), Number(found[2]) - 1, Number(found[3])))
  return day.toISOString().slice(0, 10) === typed
}

/** The day on this phone's own calendar, which is what its user calls today. */
export function todayIso(now: number | Date = Date.now()): string {
  const here = new Date(now)
  const month = String(here.getMonth() + 1).padStart(2, '0')
  return `${here.getFullYear()}-${month}-${String(here.getDate()).padStart(2, '0')}`
}

export const isPostDated = (date: string, now: number | Date = Date.now()): boolean =>
  date.slice(0, 10) > todayIso(now)
