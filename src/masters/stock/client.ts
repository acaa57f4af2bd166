import { api } from '../../net/client'
import { ApiError } from '../../net/errors'
import type { StockBatch } from '../../sell/bill/rules/fefoPick'
import type { CountedLine, StockCount, StockCountSheet } from './rules/countSheets'

interface ListPage<Row> {
  items: Row[]
  pagination: { total: number; totalPages: number }
}

export interface StockRow {
  /** The item's id on the server. */
  productId: string
  quantityOnHand: string
  /** Below this it is time to buy more. */
  reorderLevel: string | null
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

export const listStock = (): Promise<ListPage<StockRow>> =>
  allPages((page) => api.get(`/inventory-items?page=${page}&limit=100`))

export const batchesForProduct = (productId: string): Promise<{ items: StockBatch[] }> =>
  api.get(`/inventory/batches?productId=${encodeURIComponent(productId)}`)

/** One piece in stock that has a number of its own. */
export interface StockSerial {
  serialNo: string
  imei2?: string | null
  colour?: string | null
  engineNo?: string | null
  keyNo?: string | null
}

export const serialsInStock = (productId: string): Promise<{ items: StockSerial[] }> =>
  api.get(`/inventory/serials?productId=${encodeURIComponent(productId)}`)

/** An item with a best-before day, or one batch of an item. */
export interface ExpiryRow {
  /** The batch's id, or the item's. */
  key: string
  kind: string
  productName: string
  batchNo?: string | null
  expDate: string
  expired: boolean
  /** Below zero once the day is past. */
  daysLeft: number
  quantityInStock: string
  unit?: string | null
}

export interface ExpiryDesk {
  counts: { expired: number; soon: number }
  /** By the supplier who brought the goods. */
  items: { supplierName: string; rows: ExpiryRow[] }[]
}

export const getExpiryDesk = (days: number): Promise<ExpiryDesk> =>
  api.get(`/expiry-desk?days=${days}`)

export const listCounts = (): Promise<{ items: StockCount[] }> => api.get('/inventory/counts')

export const startCount = (
  body: { scope: 'ALL' } | { scope: 'CATEGORY'; categoryId: string },
): Promise<StockCount> => api.post('/inventory/counts', body)

export const getCount = (id: string): Promise<StockCountSheet> =>
  api.get(`/inventory/counts/${encodeURIComponent(id)}`)

/** Set once a server has refused the times of counting; it is not asked again while we run. */
let isTimeRefused = false

/** Answers with the whole sheet. A server that knows no times of counting is sent none. */
export async function saveCountLines(
  id: string,
  lines: readonly CountedLine[],
): Promise<StockCountSheet> {
  const put = (sent: readonly CountedLine[]) =>
    api.put<StockCountSheet>(`/inventory/counts/${encodeURIComponent(id)}/lines`, { lines: sent })
  const bare = lines.map(({ countedAt: _countedAt, ...line }) => line)
  if (isTimeRefused || !lines.some(({ countedAt }) => countedAt)) return put(bare)
  try {
    return await put(lines)
  } catch (error) {
    if (!(error instanceof ApiError) || error.status !== 400) throw error
    const refusal = `${error.message} ${JSON.stringify(error.details ?? '')}`
    if (refusal.includes('countedAt')) isTimeRefused = true
    return put(bare)
  }
}

/** A place where goods are kept. */
export interface Godown {
  id: string
  name: string
  isDefault: boolean
  isActive: boolean
}

export const listGodowns = (): Promise<{ godowns: Godown[] }> => api.get('/godowns')
