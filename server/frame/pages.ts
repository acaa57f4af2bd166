export interface Page<Row> {
  items: Row[]
  pagination: { page: number; limit: number; total: number; totalPages: number }
}

/** One page of a list, by the `page` (from 1) and `limit` that lists are asked with. */
export function pageOf<Row>(
  query: Record<string, string | undefined>,
  rows: Row[],
  usualLimit = 50,
): Page<Row> {
  const page = wholeOr(query.page, 1, 1_000_000)
  const limit = wholeOr(query.limit, usualLimit, 500)
  return {
    items: rows.slice((page - 1) * limit, page * limit),
    pagination: { page, limit, total: rows.length, totalPages: Math.ceil(rows.length / limit) },
  }
}

function wholeOr(text: string | undefined, usual: number, most: number): number {
  const value = Number(text ?? usual)
  return Number.isInteger(value) && value >= 1 ? Math.min(value, most) : usual
}

/** Whether every typed word stands somewhere in the given texts. */
export function found(
  search: string | undefined,
  ...texts: (string | null | undefined)[]
): boolean {
  if (!search?.trim()) return true
  const all = texts.join(' ').toLowerCase()
  return search
    .toLowerCase()
    .split(/\s+/)
    .every((word) => all.includes(word))
}
