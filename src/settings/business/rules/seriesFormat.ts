import { DEFAULT_SERIES } from '#/billing/billOptions'

/**
 * How the numbers of a series are written, such as "{SERIES}/{FYSHORT}/{N:4}": what stands in braces is
 * filled in, the rest stays as it is.
 */
export type SeriesFormat = string

/** CGST Rule 46(b). */
export const LEGAL_NUMBER = /^[A-Za-z0-9/-]+$/

/** What the server says of the longest number, where it says nothing. */
export const USUAL_LONGEST = 16

const COUNTER = /\{N(:[1-9])?\}/

/** Without its counter a format would give every document the same number. */
export const isCounting = (format: SeriesFormat): boolean => COUNTER.test(format)

/** What is no known token stays in the number, which is then no legal one. */
export function renderNumber(
  format: SeriesFormat,
  fiscalYear: string,
  sequence: number,
  series: string = DEFAULT_SERIES,
): string {
  const values: Readonly<Record<string, string>> = {
    '{N}': String(sequence),
    '{SERIES}': series,
    '{FY}': fiscalYear,
    '{FYSHORT}': fiscalYear.slice(2),
    '{YYYY}': fiscalYear.slice(0, 4),
    '{YY}': fiscalYear.slice(2, 4),
  }
  return format.replace(/\{[^}]+\}/g, (token) => {
    const digits = /^\{N:([1-9])\}$/.exec(token)?.[1]
    return digits ? String(sequence).padStart(Number(digits), '0') : (values[token] ?? token)
  })
}

/** The largest of 9, 99, … 9999999 whose number is not too long; 0 when not even 9 fits. */
export function fitsUpTo(
  format: SeriesFormat,
  fiscalYear: string,
  longest: number,
  series?: string,
): number {
  for (let digits = 7; digits >= 1; digits--) {
    const number = 10 ** digits - 1
    if (renderNumber(format, fiscalYear, number, series).length <= longest) return number
  }
  return 0
}

export type YearToken = '' | '{FY}' | '{FYSHORT}' | '{YYYY}'
export type Separator = '/' | '-'

/** A format as the simple builder shows it. */
export interface FormatParts {
  code: string
  year: YearToken
  /** Between all parts. */
  sep: Separator
  /** The number is filled up with noughts to so many. */
  digits: number
}

const BUILT =
  /^(?:(\{SERIES\}|[A-Za-z0-9]+)([/-]))?(?:(\{FY\}|\{FYSHORT\}|\{YYYY\})([/-]))?\{N:([1-9])\}$/

/** Null for a format that can only be written by hand. */
export function parseFormat(
  format: SeriesFormat,
  series: string = DEFAULT_SERIES,
): FormatParts | null {
  const found = BUILT.exec(format.trim())
  if (!found) return null
  const [, code = '', afterCode, year = '', afterYear, digits] = found
  if (afterCode && afterYear && afterCode !== afterYear) return null
  return {
    code: code === '{SERIES}' ? series : code,
    year: year as YearToken,
    sep: (afterCode ?? afterYear ?? '/') as Separator,
    digits: Number(digits),
  }
}

export const buildFormat = ({ code, year, sep, digits }: FormatParts): SeriesFormat =>
  [code.trim(), year, `{N:${digits}}`].filter(Boolean).join(sep)

/** The same format as the builder would write it, to tell whether anything was changed. */
export function tidyFormat(format: SeriesFormat, series?: string): SeriesFormat {
  const parts = parseFormat(format, series)
  return parts ? buildFormat(parts) : format
}

export const cleanCode = (typed: string): string =>
  typed
    .toUpperCase()
    .replace(/[^A-Z0-9]/g, '')
    .slice(0, 8)
