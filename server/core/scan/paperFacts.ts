import { gstinProblem } from '#/billing/gstin'
import { isIsoDate } from '#/billing/calendarDay'
import type { LayoutPage } from '#/documents/scan/rules/layoutRows'
import { paiseIn } from './tableRow'

const MONTHS = ['jan', 'feb', 'mar', 'apr', 'may', 'jun', 'jul', 'aug', 'sep', 'oct', 'nov', 'dec']

const DATE = /\b(\d{1,2})\s?[-/. ]\s?(\d{1,2}|[a-z]{3})[a-z]*\s?[-/., ]\s?(\d{4}|\d{2})\b/i

/** The first day in a text as "YYYY-MM-DD", read as India writes it. */
export function dayIn(text: string): string | null {
  const found = DATE.exec(text)
  if (!found) return null
  const [, day = '', month = '', year = ''] = found
  const number = /\d/.test(month) ? Number(month) : MONTHS.indexOf(month.toLowerCase()) + 1
  const iso = [
    year.length === 2 ? `20${year}` : year,
    String(number).padStart(2, '0'),
    day.padStart(2, '0'),
  ].join('-')
  return isIsoDate(iso) ? iso : null
}

/** What a reader takes for each other, where only digits or only letters can stand. */
const [AS_LETTERS, AS_DIGITS] = ['OIZASGB', '0124568'] as const
const SHAPE = 'ddlllllddddl?Z?'

function asGstin(read: string): string {
  const mended = read.split('').map((sign, at) => {
    const kind = SHAPE[at]
    if (kind === 'd') return AS_DIGITS[AS_LETTERS.indexOf(sign)] ?? sign
    if (kind === 'l') return AS_LETTERS[AS_DIGITS.indexOf(sign)] ?? sign
    return kind === 'Z' ? 'Z' : sign
  })
  return mended.join('')
}

/** Every GSTIN in a text whose last character is right: a misread one would be another shop's. */
export const gstinsIn = (text: string): string[] => [
  ...new Set(
    (text.toUpperCase().match(/\b[0-9A-Z]{15}\b/g) ?? [])
      .map(asGstin)
      .filter((gstin) => gstinProblem(gstin) === null),
  ),
]

const NUMBER =
  /\b(?:invoice|bill|inv|memo|voucher)\b\.?\s*(?:no|num|number|#)?\b\.?\s*[:.#-]*\s*((?=[a-z/-]*\d)[a-z0-9][a-z0-9/-]*)/i

export const billNumberIn = (rows: readonly string[]): string | null => {
  for (const row of rows) {
    const number = NUMBER.exec(row)?.[1]
    if (number && !dayIn(number)) return number
  }
  return null
}

const NUMBER_LABEL = /^(?:tax )?(?:invoice|bill|memo|voucher)\s*(?:no|num|number|#)\b/i
/** In per cent of the page's width. */
const SAME_COLUMN = 4

/** A form has its answers below its questions. */
export function billNumberBelow(pages: readonly LayoutPage[]): string | null {
  for (const { rows } of pages) {
    for (const [at, { cells }] of rows.entries()) {
      const label = cells.find(({ text }) => NUMBER_LABEL.test(text))
      const below = rows.slice(at + 1, at + 3).flatMap((row) => row.cells)
      const number = below.find(
        ({ x, text }) =>
          label !== undefined &&
          Math.abs(x - label.x) < SAME_COLUMN &&
          /^(?=\S*\d)[a-z\d][a-z\d/-]*$/i.test(text) &&
          !dayIn(text),
      )
      if (number) return number.text
    }
  }
  return null
}

const AMOUNT = /(?:₹|rs\.?)?\s?\d[\d,]*(?:\.\d{1,2})?/gi

const lastAmount = (row: string): number | null => {
  const amounts = row.replace(/(\d[.,]) (?=\d)/g, '$1').match(AMOUNT)
  return paiseIn(amounts?.at(-1)?.replace(/\s/g, ''))
}

const TOTALS = [
  /grand total|net (?:payable|amount|total)|(?:bill|invoice) (?:total|amount)|(?:amount|total) payable/i,
  /(?<!sub ?-?)\btotal\b(?!.*(?:tax|gst|qty|discount))/i,
] as const

const TAXABLE = /taxable|sub ?-?total/i

function amountBy(rows: readonly string[], label: RegExp): number | null {
  const amounts = rows.filter((row) => label.test(row)).map(lastAmount)
  return amounts.findLast((paise) => paise !== null) ?? null
}

export const totalsIn = (rows: readonly string[]) => ({
  taxablePaise: amountBy(rows, TAXABLE),
  totalPaise: amountBy(rows, TOTALS[0]) ?? amountBy(rows, TOTALS[1]),
})

const TAX_LINE = /\b([csiu]t?gst|gst)\s*(?:@|\(|-)?\s*(\d{1,2}(?:\.\d{1,2})?)\s?%/gi

/** The GST rate under the goods, if the bill has one alone: the centre's half and the state's together. */
export function rateIn(rows: readonly string[]): number | null {
  const rates = new Set<number>()
  for (const [, tax = '', percent = ''] of rows.join('\n').matchAll(TAX_LINE)) {
    const bps = Math.round(Number(percent) * 100)
    rates.add(/^(?:c|s|ut)gst/i.test(tax) ? bps * 2 : bps)
  }
  const [only, ...others] = rates
  return only !== undefined && others.length === 0 ? only : null
}
