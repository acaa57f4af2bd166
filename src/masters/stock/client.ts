import { trk } from '#/i18n/tr'
import { allPages, type ListPage } from '#/net/allPages'
import { api, withQuery } from '#/net/client'
import { ApiError } from '#/net/errors'
import type { Keyed } from '#/net/requestHeaders'
import type { StockBatch } from '#/sell/bill/rules/fefoPick'
import type { CountedLine, StockCount, StockCountSheet } from './rules/countSheets'

/** A quantity as text: "10" or "2.5". */
export const QTY_RE = /^\d+(\.\d{1,3})?$/
/** A change of quantity: "-3". */
export const SIGNED_QTY_RE = /^-?\d+(\.\d{1,3})?$/

export interface StockRow {
  /** Levels are changed by this id. */
  id: string
  /** The item's id on the server. */
  productId: string
  product: {
    name: string
    sku?: string | null
    barcode?: string | null
    unit?: string | null
    isActive?: boolean
  }
  /** Below zero when more was sold than ever came in. */
  quantityOnHand: string
  /** False where stock was never entered: then nothing is out of stock. */
  hasComeIn?: boolean
  /** Below this it is time to buy more. */
  reorderLevel: string | null
  /** Above this there is too much. */
  overstockLevel?: string | null
}

/** One page, for a screen that shows the first rows while the others are still to come. */
export const stockPage = (page: number, search?: string): Promise<ListPage<StockRow>> =>
  api.get(withQuery('/inventory-items', { search, page, limit: 100 }))

export const listStock = (
  search?: string,
  belowReorder?: boolean,
  limit = 100,
): Promise<ListPage<StockRow>> =>
  allPages((page) =>
    api.get(
      withQuery('/inventory-items', { search, belowReorder: belowReorder || null, page, limit }),
    ),
  )

/** Every item that has stock. Pages as long as the server gives them: a till of a large shop reads them all. */
export const wholeStock = (): Promise<ListPage<StockRow>> => listStock(undefined, false, 500)

export const batchSummary = (): Promise<{ nearExpiry: number; expired: number }> =>
  api.get('/inventory/batches/summary')

export interface ExpiringBatch extends Omit<StockBatch, 'batchNo'> {
  /** Null for an item that has a best-before day of its own. */
  batchNo: string | null
  /** The item's name. */
  product: string
  /** Below zero once the day is past. */
  daysLeft: number
  /** Null for those who may not see what goods cost. */
  valuePaise?: number | null
}

export const nearExpiry = (): Promise<{ items: ExpiringBatch[] }> =>
  api.get('/inventory/batches/near-expiry')

export const expiredBatches = (): Promise<{ items: ExpiringBatch[] }> =>
  api.get('/inventory/batches/expired')

export const MOVEMENT_LABEL = {
  OPENING: trk('Opening stock'),
  PURCHASE: trk('Bought in'),
  SALE: trk('Sold'),
  ADJUSTMENT: trk('Adjusted by hand'),
  RETURN_IN: trk('Customer returned'),
  RETURN_OUT: trk('Sent back to supplier'),
} as const

export interface StockMovement {
  id: string
  type: keyof typeof MOVEMENT_LABEL
  quantityDelta: string
  balanceAfter: string
  movementDate: string
  notes: string | null
}

export const listMovements = (productId: string): Promise<{ items: StockMovement[] }> =>
  api.get(withQuery('/stock-movements', { productId, limit: 20 }))

export interface StockValue {
  /** At cost; null for those who may not see it. */
  stockValuePaise: number | null
  itemsValued: number
  itemsMissingCost: number
  /** Items that have run out, and items below zero. */
  outCount: number
  itemsNegative: number
  items?: {
    productId: string
    name: string
    unit?: string | null
    quantity: string
    costPaise: number | null
    stockValuePaise: number | null
  }[]
}

export const stockValue = (rows = false): Promise<StockValue> =>
  api.get(`/inventory-items/stock-value${rows ? '?rows=true' : ''}`)

export interface StockViewItem {
  /** The item's id on the server. */
  id: string
  name: string
  sku?: string | null
  unit?: string | null
}

export const productsInStockView = (
  stockView: 'out' | 'negative',
  page = 1,
): Promise<ListPage<StockViewItem>> =>
  api.get(
    withQuery('/products', { stockView, isActive: true, limit: 50, page: page > 1 ? page : null }),
  )

/** Goods of an item on a supplier's bill that still has to be taken in. */
export interface NotTakenIn {
  productId: string
  /** In the item's own unit. */
  quantity: string
  billId: string
  vendorName: string
  billNumber: string | null
  billDate: string
}

export const notTakenIn = (): Promise<{ items: readonly NotTakenIn[] }> =>
  api.get('/inventory/not-taken-in')

export interface StockAdjustment {
  productId: string
  quantityDelta: string
  notes: string
  reason?: string
  contractProjectId?: string
  batchId?: string
  batchNo?: string
  expDate?: string
}

export const adjustStock = (fields: StockAdjustment, keyed: Keyed): Promise<StockMovement> =>
  api.post('/stock-movements', { ...fields, type: 'ADJUSTMENT' }, keyed)

/** Null clears the level. */
export const setReorderLevel = (
  id: string,
  reorderLevel: string | null,
  keyed: Keyed,
): Promise<unknown> => api.patch(`/inventory-items/${id}`, { reorderLevel }, keyed)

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
  valuePaise?: number | null
  /** The purchase bill was found, so a return can be drafted. */
  returnable?: boolean
  /** All that is there waits in drafts to go back. */
  drafted?: boolean
  billNumber?: string | null
}

export interface ExpiryDesk {
  counts: { expired: number; soon: number }
  /** By the supplier who brought the goods. */
  items: { supplierId?: string | null; supplierName: string; rows: ExpiryRow[] }[]
}

export const getExpiryDesk = (days: number): Promise<ExpiryDesk> =>
  api.get(`/expiry-desk?days=${days}`)

export const listCounts = (): Promise<{ items: StockCount[] }> => api.get('/inventory/counts')

export const startCount = (
  body:
    | { scope: 'ALL' }
    | { scope: 'CATEGORY'; categoryId: string }
    | { scope: 'GODOWN'; godownId: string },
  keyed: Keyed,
): Promise<StockCount> => api.post('/inventory/counts', body, keyed)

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
  const bare = lines.map(({ countedAt: _countedAt, entry: _entry, ...line }) => line)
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
  code?: string | null
  address?: string | null
  /** A godown, unless it says otherwise. */
  kind?: 'GODOWN' | 'SHOWROOM'
  /** The items that have stock here, and all their quantities together. */
  productCount?: number
  totalQuantity?: string
}

export const listGodowns = (includeInactive = false): Promise<{ godowns: Godown[] }> =>
  api.get(withQuery('/godowns', { includeInactive: includeInactive || null }))
