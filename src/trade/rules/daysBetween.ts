import { isoDay } from '#/billing/isoDay'

const DAY_MS = 86_400_000

const midnight = (day: string | null | undefined): number | null => {
  const iso = day?.length === 10 ? isoDay(day) : null
  return iso === null ? null : Date.parse(iso)
}

/** Whole days from one day to another, negative when the second is earlier; null without two real days. */
export function daysBetween(
  from: string | null | undefined,
  to: string | null | undefined,
): number | null {
  const [start, end] = [midnight(from), midnight(to)]
  return start === null || end === null ? null : Math.round((end - start) / DAY_MS)
}
