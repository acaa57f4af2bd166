import { INDIA_OFFSET_MS, indiaDay } from '../billing/indiaDay'
import { MONTHS_LONG, MONTHS_SHORT } from '../i18n/months'
import { getLang, tr, trk } from '../i18n/tr'

/** An ISO text, milliseconds since 1970, or a date object. */
export type Moment = string | number | Date

/** The fields of a moment on India's clock. */
export interface IstParts {
  year: number
  /** 0 for January. */
  month: number
  day: number
  hour: number
  minute: number
  /** Whole India days since 1970-01-01: equal on the same day, one apart for yesterday. */
  dayNumber: number
}

export interface DateTextOptions {
  /** The day in two digits. */
  pad?: boolean
  /** False leaves the year out. */
  year?: boolean
  /** The year in two digits. */
  yy?: boolean
}

export interface IstDateOptions {
  weekday?: 'short' | 'long' | undefined
  day?: 'numeric' | '2-digit' | undefined
  month: 'short' | 'long' | 'numeric'
  year?: 'numeric' | undefined
}

const DAY_MS = 86_400_000
const DASH = '—'

const WEEKDAYS = [
  trk('Sunday'),
  trk('Monday'),
  trk('Tuesday'),
  trk('Wednesday'),
  trk('Thursday'),
  trk('Friday'),
  trk('Saturday'),
]

const twoDigits = (n: number): string => String(n).padStart(2, '0')

const monthName = (month: number, lang: string | undefined): string =>
  (lang === 'hi' || lang === 'gu' ? MONTHS_SHORT[lang] : MONTHS_SHORT.en)[month] ?? ''

function millisecondsOf(moment: Moment): number {
  if (typeof moment !== 'string') return Number(moment)
  // Without a zone the phone's own would count, and the same record would show two times on two phones.
  const zoneless = /T[\d:.]+$/.test(moment)
  return Date.parse(zoneless ? `${moment}+05:30` : moment)
}

export function istParts(moment: Moment | null | undefined): IstParts | undefined {
  if (moment === null || moment === undefined || moment === '') return undefined
  const india = new Date(millisecondsOf(moment) + INDIA_OFFSET_MS)
  if (Number.isNaN(india.getTime())) return undefined
  return {
    year: india.getUTCFullYear(),
    month: india.getUTCMonth(),
    day: india.getUTCDate(),
    hour: india.getUTCHours(),
    minute: india.getUTCMinutes(),
    dayNumber: Math.floor(india.getTime() / DAY_MS),
  }
}

function dateOf(parts: IstParts, lang: string | undefined, options: DateTextOptions): string {
  const day = options.pad ? twoDigits(parts.day) : parts.day
  const dayAndMonth = `${day} ${monthName(parts.month, lang)}`
  if (options.year === false) return dayAndMonth
  return `${dayAndMonth} ${options.yy ? twoDigits(parts.year % 100) : parts.year}`
}

function timeOf({ hour, minute }: IstParts, upper: boolean): string {
  const text = `${hour % 12 || 12}:${twoDigits(minute)} ${hour < 12 ? 'am' : 'pm'}`
  return upper ? text.toUpperCase() : text
}

/** 5 Apr 2025, or the dash where there is no such moment. */
export function dateText(
  moment: Moment | null | undefined,
  lang?: string,
  options: DateTextOptions = {},
): string {
  const parts = istParts(moment)
  return parts ? dateOf(parts, lang, options) : DASH
}

/** 3:07 pm, the same in every language. */
export function timeText(moment: Moment | null | undefined, upper = false): string {
  const parts = istParts(moment)
  return parts ? timeOf(parts, upper) : DASH
}

export function monthText(moment: Moment | null | undefined, lang?: string): string {
  const parts = istParts(moment)
  return parts ? monthName(parts.month, lang) : DASH
}

/** 5 Apr 2025, 3:07 pm */
export function dateTimeText(
  moment: Moment | null | undefined,
  lang?: string,
  options: DateTextOptions & { upper?: boolean } = {},
): string {
  const parts = istParts(moment)
  if (!parts) return DASH
  return `${dateOf(parts, lang, options)}, ${timeOf(parts, options.upper ?? false)}`
}

/**
 * A day in the current language, as in "5 Apr 2025", "April 2025" or "Saturday, 5 April 2025".
 */
export function istDate(moment: Moment | null | undefined, options: IstDateOptions): string {
  const parts = istParts(moment)
  if (!parts) return DASH
  const { weekday, day, month, year } = options
  const pad = day === '2-digit'
  if (month === 'short' && !weekday && day) {
    return dateOf(parts, getLang(), { pad, year: year !== undefined })
  }

  const dayDigits = pad ? twoDigits(parts.day) : String(parts.day)
  const longMonth = tr(MONTHS_LONG[parts.month] ?? '')
  const monthTexts = {
    short: monthName(parts.month, getLang()),
    long: longMonth,
    numeric: String(parts.month + 1),
  }
  const date = [day && dayDigits, monthTexts[month], year && String(parts.year)]
    .filter(Boolean)
    .join(month === 'numeric' ? '/' : ' ')
  if (!weekday) return date
  const dayName = tr(WEEKDAYS[new Date(parts.dayNumber * DAY_MS).getUTCDay()] ?? '')
  const isCut = weekday === 'short' && getLang() === 'en'
  return `${isCut ? dayName.slice(0, 3) : dayName}, ${date}`
}

/** The date in the current language; 0 counts as no date, since records hold it for "never". */
export const shortDate = (moment: Moment | null | undefined): string =>
  dateText(moment || undefined, getLang())

export const shortDateTime = (moment: Moment | null | undefined): string =>
  dateTimeText(moment || undefined, getLang())

/** The shop's calendar day of a moment in milliseconds, as "YYYY-MM-DD". */
export const indiaDayOf = (ms: number): string => indiaDay(ms)

/** Months count from 1 here and in all that follows. */
export const daysInMonth = (year: number, month: number): number =>
  new Date(Date.UTC(year, month, 0)).getUTCDate()

/** The cells of a month in weeks from Sunday: day numbers, and nothing where no day stands. */
export function monthGrid(year: number, month: number): (number | undefined)[] {
  const before = new Date(Date.UTC(year, month - 1, 1)).getUTCDay()
  const days = daysInMonth(year, month)
  return Array.from({ length: Math.ceil((before + days) / 7) * 7 }, (_, cell) => {
    const day = cell - before + 1
    return day >= 1 && day <= days ? day : undefined
  })
}

export const pickedIso = (year: number, month: number, day: number): string =>
  `${year}-${twoDigits(month)}-${twoDigits(day)}`

/** Year, month and day of a real day written as "YYYY-MM-DD". */
export function parseIso(text: string | null | undefined): [number, number, number] | undefined {
  const digits = /^(\d{4})-(\d{2})-(\d{2})$/.exec((text ?? '').trim())
  if (!digits) return undefined
  const [year, month, day] = [Number(digits[1]), Number(digits[2]), Number(digits[3])]
  const real = month >= 1 && month <= 12 && day >= 1 && day <= daysInMonth(year, month)
  return real ? [year, month, day] : undefined
}
