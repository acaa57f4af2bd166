/** Finds the columns of a statement by its headings; of the names of a column the surest stands first. */
export function columnsIn<Column extends string>(
  names: Readonly<Record<Column, readonly RegExp[]>>,
  row: readonly string[],
): Partial<Record<Column, number>> {
  const cells = row.map((cell) => cell.toLowerCase().replace(/\s+/g, ' ').trim())
  const taken = new Set<number>()
  const found: Partial<Record<Column, number>> = {}
  for (const column of Object.keys(names) as Column[]) {
    for (const name of names[column]) {
      const at = cells.findIndex((cell, index) => !taken.has(index) && name.test(cell))
      if (at < 0) continue
      found[column] = at
      taken.add(at)
      break
    }
  }
  return found
}
