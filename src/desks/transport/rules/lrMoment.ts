import { isIsoDate } from '#/billing/calendarDay'

interface Move {
  step: string
  /** "YYYY-MM-DD", and a time as "09:30" or nothing. */
  day: string
  time: string
  lrDate: string
  today: string
}

/** When the goods moved, as the server takes it, or what is wrong with the day or the time that was typed. */
export function lrMoment({
  step,
  day,
  time,
  lrDate,
  today,
}: Move): { at: string } | { wrong: 'day' | 'time' } {
  if (!isIsoDate(day) || day > today || day < lrDate.slice(0, 10)) return { wrong: 'day' }
  const typed = time.trim()
  // Of an earlier day nobody remembers the minute, and of a delivery only the day counts.
  if (step !== 'IN_TRANSIT' || day !== today || typed === '') return { at: day }
  return /^([01]\d|2[0-3]):[0-5]\d$/.test(typed)
    ? { at: `${day}T${typed}:00+05:30` }
    : { wrong: 'time' }
}
