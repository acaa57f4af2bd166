import { indiaClock, indiaDay } from '#/billing/indiaDay'

const HOUR_MS = 3_600_000

const CLOCK = /^([01]\d|2[0-3]):[0-5]\d$/

/** "2026-11-27T16:00:00+05:30"; null as long as one of the two is missing or half typed. */
export const timeIn = (
  day: string | null | undefined,
  clock: string | null | undefined,
): string | null =>
  /^\d{4}-\d{2}-\d{2}$/.test(day ?? '') && CLOCK.test(clock ?? '')
    ? `${day}T${clock}:00+05:30`
    : null

/** A day and a time of day, as two boxes hold them. */
export const boxesOf = (at: string | number): { day: string; clock: string } => ({
  day: indiaDay(at),
  clock: indiaClock(at),
})

export const nextHour = (now: number): number => Math.ceil(now / HOUR_MS) * HOUR_MS

/** Clocks differ a little; a day that was mistyped differs more. */
export const isFuture = (at: string, now: number): boolean => Date.parse(at) - now > HOUR_MS
