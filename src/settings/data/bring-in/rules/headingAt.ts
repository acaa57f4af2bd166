/** Reports begin with the shop's name, its address and the day. */
const MOST_TITLES = 15

const filled = (row: readonly string[]): number => row.filter((cell) => cell.trim() !== '').length

/** Where the headings of a list stand: they are as wide as the list, the titles above them are not. */
function headingAt(rows: readonly (readonly string[])[]): number {
  const first = rows.slice(0, MOST_TITLES)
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

/** What the columns of a list are called, where that takes one line or two. */
export function headingsOf(rows: readonly (readonly string[])[]): Headed {
  const at = Math.max(0, headingAt(rows))
  const [before, heading = [], after] = [rows[at - 1], rows[at], rows[at + 1]]
  if (after && isSecondLine(heading, after)) {
    return { headings: joined(heading, after), at, from: at + 2 }
  }
  return before && isSecondLine(before, heading)
    ? { headings: joined(before, heading), at: at - 1, from: at + 1 }
    : { headings: heading, at, from: at + 1 }
}
