import { searchText } from '#/billing/searchText'
import type { Records, Saved, Search } from './records'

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
  const { page, limit } = placeIn(query, usualLimit)
  return {
    items: rows.slice((page - 1) * limit, page * limit),
    pagination: { page, limit, total: rows.length, totalPages: Math.ceil(rows.length / limit) },
  }
}

/** One page of a list whose other rows are not read: a phone asks for page after page. */
export function pageAt<Row>(
  query: Record<string, string | undefined>,
  read: (place: { limit: number; offset: number }) => { items: Row[]; total: number },
  usualLimit = 50,
): Page<Row> {
  const { page, limit } = placeIn(query, usualLimit)
  const { items, total } = read({ limit, offset: (page - 1) * limit })
  return { items, pagination: { page, limit, total, totalPages: Math.ceil(total / limit) } }
}

/** One page of records, the newest first. */
export const newestPage = <Data extends object>(
  query: Record<string, string | undefined>,
  records: Pick<Records<Data>, 'count' | 'list'>,
  where: NonNullable<Search<Data>['where']> = {},
  usualLimit = 50,
): Page<Saved<Data>> =>
  pageAt(
    query,
    (place) => ({
      total: records.count(where),
      items: records.list({ where, newestFirst: true, ...place }),
    }),
    usualLimit,
  )

export const placeIn = (query: Record<string, string | undefined>, usualLimit: number) => ({
  page: wholeOr(query.page, 1, 1_000_000),
  limit: wholeOr(query.limit, usualLimit, 500),
})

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
  const all = searchText(texts.join(' '))
  return searchText(search)
    .split(/\s+/)
    .every((word) => all.includes(word))
}
