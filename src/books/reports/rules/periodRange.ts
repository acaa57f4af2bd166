import { indiaDay, startOfDay } from '#/billing/indiaDay'
import { type DayRange, daysUpTo, monthBefore, typedRange } from './dayRange'

/** Two moments as ISO texts, or none for the server's usual period. */
export interface InstantRange {
  from?: string
  to?: string
}

const DAY_MS = 86_400_000

/** The first and the last moment of some days in India. */
export const momentsOf = ({ from, to }: Required<DayRange>): Required<InstantRange> => ({
  from: new Date(startOfDay(from)).toISOString(),
  to: new Date(startOfDay(to) + DAY_MS - 1).toISOString(),
})

function daysOf(preset: string, from: string, to: string, now: number | Date): DayRange {
  const today = indiaDay(now)
  if (preset === 'lastMonth') return monthBefore(today)
  if (preset === 'last7') return daysUpTo(today, 7)
  return preset === 'custom' ? (typedRange(from, to) ?? {}) : {}
}

/**
 * The first and the last moment of the chosen days in India. They stay the same all day: whoever asks
 * again by them finds what was kept for them.
 */
export function periodRange(
  preset: 'month' | 'lastMonth' | 'last7' | 'custom',
  fromText = '',
  toText = '',
  now: number | Date = Date.now(),
): InstantRange {
  const { from, to } = daysOf(preset, fromText, toText, now)
  return from && to ? momentsOf({ from, to }) : {}
}
