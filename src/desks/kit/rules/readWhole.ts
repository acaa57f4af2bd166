export interface Part<Row> {
  items: readonly Row[]
  pagination?: { total: number; totalPages: number } | undefined
}

const MOST_PAGES = 100

/**
 * A list of the server, to its end: the first answer, with the rows of all pages. What an answer says besides,
 * as its sums, is of the whole list.
 * @param onFirst is given the first of several pages, to show while the others come
 */
export async function readWhole<Row extends { id: string }, Answer extends Part<Row>>(
  readPage: (page: number) => Promise<Answer>,
  onFirst?: (answer: Answer) => void,
): Promise<Answer> {
  const first = await readPage(1)
  const pages = Math.min(first.pagination?.totalPages ?? 1, MOST_PAGES)
  if (pages <= 1) return first
  onFirst?.(first)
  // A row that is added meanwhile moves the others: one of them comes twice.
  const rows = new Map(first.items.map((row) => [row.id, row]))
  for (let page = 2; page <= pages; page++) {
    const { items } = await readPage(page)
    const before = rows.size
    for (const row of items) rows.set(row.id, row)
    if (rows.size === before && items.length === first.items.length) {
      // Shown, the first page would pass for the whole list.
      throw new Error('The list does not hand on which page it is asked for.')
    }
  }
  return { ...first, items: [...rows.values()] }
}
