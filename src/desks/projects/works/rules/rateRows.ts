import { rupeesToPaise } from '#/billing/units'
import { trf, trk } from '#/i18n/tr'
import type { RateBookBody } from '../../types/works'

type Rate = RateBookBody['items'][number]

interface Parsed {
  rows: readonly Rate[]
  /** What stops the book from being loaded, as a whole sentence. */
  problem: string | null
}

const FEW = trk('Line {0}: write the code, the description, the unit and the rate')
const GROUPED = trk('Line {0}: type the rate without commas, or separate the columns with a tab')
const NO_AMOUNT = trk('Line {0}: the rate is not an amount')

const failed = (problem: string): Parsed => ({ rows: [], problem })

/** Rates as they are copied from a schedule of rates, one on each line, with a tab or a comma between the columns. */
export function parseRateRows(text: string): Parsed {
  const lines = text
    .split(/\r?\n/)
    .map((line) => line.trim())
    .filter(Boolean)
  const rows: Rate[] = []
  for (const [at, line] of lines.entries()) {
    const columns = line.split(line.includes('\t') ? '\t' : ',')
    if (columns.length < 4) return failed(trf(FEW, at + 1))
    const [code = '', ...rest] = columns.map((column) => column.trim())
    const rate = rest.pop() ?? ''
    const unit = rest.pop() ?? ''
    const ratePaise = rupeesToPaise(rate)
    // The names of the columns; a first row whose rate is merely mistyped is no such line.
    if (at === 0 && !/\d/.test(rate)) continue
    if (/^[\d.]+$/.test(unit)) return failed(trf(GROUPED, at + 1))
    if (!ratePaise) return failed(trf(NO_AMOUNT, at + 1))
    // A description may have commas of its own, and blanks after them.
    const description = columns.slice(1, -2).join(',').trim()
    rows.push({ code, description, unit, ratePaise })
  }
  return rows.length > 0
    ? { rows, problem: null }
    : { rows, problem: trf(trk('Paste the rows of the book')) }
}

let last: { text: string; parsed: Parsed } | null = null

/** The form looks at its boxes with every key, whichever is typed into: a book has thousands of rows. */
export function rateRowsOf(text: string): Parsed {
  if (last?.text !== text) last = { text, parsed: parseRateRows(text) }
  return last.parsed
}
