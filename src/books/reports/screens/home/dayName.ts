/*
 * Turns a date into its short weekday, translated. A date without a time is parsed as midnight
 * UTC, so the weekday is read in UTC too; local time could give the day before.
 */
import { tr, trk } from '#/i18n/tr'

/**
 * Sunday comes first, as `getUTCDay` counts from 0 for Sunday.
 */
const NAMES = [
  trk('Sun'),
  trk('Mon'),
  trk('Tue'),
  trk('Wed'),
  trk('Thu'),
  trk('Fri'),
  trk('Sat'),
] as const

/** The weekday of "2027-04-01", in short. */
export const dayName = (day: string): string => tr(NAMES[new Date(day).getUTCDay()] ?? day)
