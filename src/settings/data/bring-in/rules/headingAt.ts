import { findColumns } from '#/settings/data/rules/findColumns'
import { IMPORT_FIELD_NAMES } from '#/settings/data/tools/rules/importFields'

/** Reports begin with the shop's name, its address and the day. */
const MOST_TITLES = 15

const filled = (row: readonly string[]): number => row.filter((cell) => cell.trim() !== '').length

const isNumber = (cell: string): boolean => /^[\d,]+(\.\d+)?$/.test(cell.trim())
const FIELDS = Object.keys(IMPORT_FIELD_NAMES)

/** How many columns a row names. A number beside its name, "Phone: 98250 12345", is of the shop. */
function namedIn(row: readonly string[]): number {
  const headings = row.map((cell) => (/\d{4}/.test(cell) ? '' : cell))
  return findColumns({ headings, rows: [] }, FIELDS).size
}

/** Some lists begin with their first row: as headings, it would be lost. */
export const isRow = (headings: readonly string[]): boolean =>
  headings.some(isNumber) && namedIn(headings) === 0

/**
 * Where the headings of a list stand: they name its columns. Where we know none of them they are as wide as the list,
 * which the titles above them mostly are not.
 */
function headingAt(rows: readonly (readonly string[])[]): number {
  const first = rows.slice(0, MOST_TITLES)
  const named = first.map((row) => (row.some(isNumber) ? 0 : namedIn(row)))
  const most = Math.max(0, ...named)
  if (most > 1) return named.indexOf(most)
  const widest = Math.max(0, ...first.map(filled))
  return first.findIndex((row) => filled(row) >= Math.max(1, Math.ceil(widest * 0.6)))
}

interface Headed {
  headings: readonly string[]
  /** The first line of the headings. */
  at: number
  /** The first row under them. */
  from: number
}

/** "Debit" and "Credit" below a "Closing balance" that spans both, and nothing below the name. */
const isSecondLine = (above: readonly string[] = [], line: readonly string[] = []): boolean => {
  const name = above.findIndex((cell) => cell.trim() !== '')
  return (
    filled(above) > 1 &&
    filled(line) > 1 &&
    !line[name]?.trim() &&
    line.some((cell, at) => cell.trim() !== '' && !above[at]?.trim()) &&
    !line.some((cell) => /\d/.test(cell))
  )
}

/** Below "Price" a "Sale" is no quantity, and below "Closing balance" a "Rate" is what the goods have cost. */
const TELLING = /price|balance|stock|tax|gst/i

function joined(above: readonly string[], line: readonly string[]): string[] {
  let group = ''
  return Array.from({ length: Math.max(above.length, line.length) }, (_, column) => {
    group = above[column]?.trim() || group
    const own = line[column]?.trim()
    if (!own) return above[column] ?? ''
    if (/price/i.test(group)) return `${own} ${group}`
    const isOneOfSome = line.filter((cell) => cell.trim() === own).length > 1
    return isOneOfSome || TELLING.test(group) ? `${group} ${own}` : own
  })
}

/** Some have the company's name and the days between the two. */
const MOST_BETWEEN = 2

/** What the columns of a list are called, where that takes one line or more. */
export function headingsOf(rows: readonly (readonly string[])[]): Headed {
  const found = Math.max(0, headingAt(rows))
  for (let lines = 1; lines <= MOST_BETWEEN + 1; lines++) {
    for (const at of [found, found - lines]) {
      const [above = [], ...below] = rows.slice(Math.max(0, at), at + lines + 1)
      const name = above.findIndex((cell) => cell.trim() !== '')
      const line = below.pop()
      if (at < 0 || !isSecondLine(above, line) || below.some((one) => one[name]?.trim())) continue
      // The lowest of what stands above a column says what it is.
      const nearest = above.map(
        (cell, column) => below.findLast((one) => one[column]?.trim())?.[column] ?? cell,
      )
      return { headings: joined(nearest, line ?? []), at, from: at + lines + 1 }
    }
  }
  return { headings: rows[found] ?? [], at: found, from: found + 1 }
}
