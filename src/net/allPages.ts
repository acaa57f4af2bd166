/**
 * Reads a paged list one page after another and joins the rows, by default up to 50 pages;
 * `pagination` stays as page one gave it, so `total` can exceed `items.length`.
 */
export interface ListPage<Row> {
  items: Row[]
  pagination: { total: number; totalPages: number }
}

const ALL_PAGES_MAX = 50

/** The pages of a server's list as one. */
export async function allPages<Row>(
  readPage: (page: number) => Promise<ListPage<Row>>,
  maxPages: number = ALL_PAGES_MAX,
): Promise<ListPage<Row>> {
  const first = await readPage(1)
  const items = [...first.items]
  const pages = Math.min(first.pagination.totalPages, maxPages)
  for (let page = 2; page <= pages; page++) items.push(...(await readPage(page)).items)
  return { items, pagination: first.pagination }
}
