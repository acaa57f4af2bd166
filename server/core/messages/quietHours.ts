export interface QuietHours {
  /** "21:00", in India. */
  start: string | null
  end: string | null
}

const MINUTE_MS = 60_000
const DAY_MINUTES = 1440
const INDIA_MINUTES = 330

const minuteOf = (time: string): number => Number(time.slice(0, 2)) * 60 + Number(time.slice(3, 5))

/** From one minute of the day on to another, perhaps past midnight. */
const until = (from: number, to: number): number => (to - from + DAY_MINUTES) % DAY_MINUTES

/** When a message may go: now, or once none of the quiet hours lasts. Half a window is none. */
export function freeFrom(now: number, quiet: readonly QuietHours[]): number {
  const windows = quiet.flatMap(({ start, end }) =>
    start && end ? { from: minuteOf(start), to: minuteOf(end) } : [],
  )
  let minute = Math.floor(now / MINUTE_MS)
  // The end of one may lie within another; those that leave no minute of the day free hold for a day.
  for (let waited = 0; waited < DAY_MINUTES;) {
    const inIndia = (minute + INDIA_MINUTES) % DAY_MINUTES
    const held = windows.find(({ from, to }) => until(from, inIndia) < until(from, to))
    if (!held) return Math.max(now, minute * MINUTE_MS)
    const wait = until(inIndia, held.to)
    minute += wait
    waited += wait
  }
  return minute * MINUTE_MS
}
