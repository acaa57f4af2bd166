/** Reports begin with the shop's name, its address and the day. */
const MOST_TITLES = 15

const filled = (row: readonly string[]): number => row.filter((cell) => cell.trim() !== '').length

/** Where the headings of a list stand: they are as wide as the list, the titles above them are not. */
export function headingAt(rows: readonly (readonly string[])[]): number {
  const first = rows.slice(0, MOST_TITLES)
  const widest = Math.max(0, ...first.map(filled))
  return first.findIndex((row) => filled(row) >= Math.max(1, Math.ceil(widest * 0.6)))
}
