import { indiaDay } from '#/billing/indiaDay'

export const FREQUENCIES = ['MONTHLY', 'WEEKLY', 'DAILY'] as const
export type Frequency = (typeof FREQUENCIES)[number]
export const DEFAULT_FREQUENCY: Frequency = 'MONTHLY'
export const HOUR = { min: 0, max: 23 } as const
/** Every month has these days. */
export const DAY_OF_MONTH = { min: 1, max: 28 } as const
export const DAY_OF_WEEK = { min: 0, max: 6 } as const

/** When a shop's backup is made, by the clock of India. */
export interface ScheduleTimes {
  enabled: boolean
  frequency: Frequency
  /** 0 is Sunday. */
  dayOfWeek: number
  dayOfMonth: number
  hour: number
}

export const FIRST_TIMES: ScheduleTimes = {
  enabled: false,
  frequency: DEFAULT_FREQUENCY,
  dayOfWeek: 1,
  dayOfMonth: 1,
  hour: 2,
}

export const clamp = (value: number, min: number, max: number): number =>
  Math.min(max, Math.max(min, Math.round(value)))

/** 12:00 am */
export const hourLabel = (hour: number): string =>
  `${hour % 12 || 12}:00 ${hour < 12 ? 'am' : 'pm'}`

/** What is sent of the chosen times: only what the frequency goes by. */
export const scheduleBody = (times: ScheduleTimes) => ({
  enabled: times.enabled,
  frequency: times.frequency,
  ...(times.frequency === 'WEEKLY' && {
    dayOfWeek: clamp(times.dayOfWeek, DAY_OF_WEEK.min, DAY_OF_WEEK.max),
  }),
  ...(times.frequency === 'MONTHLY' && {
    dayOfMonth: clamp(times.dayOfMonth, DAY_OF_MONTH.min, DAY_OF_MONTH.max),
  }),
  hour: clamp(times.hour, HOUR.min, HOUR.max),
})

const DAY_MS = 86_400_000

/** The first time after this moment. */
export function nextRunAt(times: Omit<ScheduleTimes, 'enabled'>, after: number): number {
  const { frequency, dayOfWeek, dayOfMonth, hour } = times
  for (let days = 0; ; days++) {
    const day = indiaDay(after + days * DAY_MS)
    const date = new Date(day)
    const isDay =
      frequency === 'DAILY' ||
      (frequency === 'WEEKLY' ? date.getUTCDay() === dayOfWeek : date.getUTCDate() === dayOfMonth)
    const at = Date.parse(`${day}T${String(hour).padStart(2, '0')}:00:00+05:30`)
    if (isDay && at > after) return at
  }
}
