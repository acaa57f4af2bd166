/*
 * Holds the typed requests for stock entries, counts, reports, reordering, serial numbers and
 * expiry returns. Reads go out as plain GETs, while every call that changes something takes a
 * Keyed value from its caller and passes it on with the request. Quantities travel as strings and
 * money as numbers of paise, so neither should be mixed without converting. The functions keep no
 * state and catch no errors, so a failed request reaches the caller.
 */
import { api, withQuery } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'
import type { StockCountSheet } from '../rules/countSheets'
import type { StockReason } from '../rules/stockReason'

/**
 * Only product and quantity are required; the rest is filled in for goods kept by batch or by
 * serial number.
 */
export interface StockEntryLine {
  productId: string
  quantity: string
  batchNo?: string
  expDate?: string
  mrpPaise?: number
  ptrPaise?: number
  ptsPaise?: number
  serials?: readonly string[]
  /** The batch that the goods leave from. */
  batchId?: string
}

/**
 * One direction holds for all lines, so goods in and goods out need two entries. Whoever posts one
 * must tell the two answers apart: a count of lines means it was taken in, queued means it still
 * waits on the phone.
 */
export interface StockEntry {
  direction: 'IN' | 'OUT'
  reason?: StockReason
  contractProjectId?: string
  godownId?: string
  notes?: string
  lines: readonly StockEntryLine[]
}

/** Without a signal the entry waits on the phone, and the answer is the queue's marker. */
export const postStockEntry = (
  entry: StockEntry,
  keyed: Keyed,
): Promise<{ lines: number } | { id: string; queued: true }> =>
  api.post('/inventory/stock-entries', entry, keyed)

export interface PostedCount extends StockCountSheet {
  /** The items whose stock was corrected. */
  adjusted?: number
  /**
   * Each comes with its reason, so a count can be posted and still leave some items as they were.
   */
  skipped?: readonly { name: string; why: string }[]
}

/**
 * Both fields are optional, so a plain post sends an empty object.
 */
interface Posting {
  reason?: string
  /** Whether what was entered by hand since was for what the count had found. */
  isEntered?: boolean
}

export const postCount = (id: string, posting: Posting, keyed: Keyed) =>
  api.post<PostedCount>(`/inventory/counts/${id}/post`, posting, keyed)

export const cancelCount = (id: string, keyed: Keyed): Promise<unknown> =>
  api.post(`/inventory/counts/${id}/cancel`, {}, keyed)

/**
 * The total is a sum in paise that cannot speak for entries without a cost; show missingCost
 * beside it, or the loss looks smaller than it is.
 */
export interface LossReport {
  totalValuePaise: number
  itcToReviewPaise?: number
  byReason: readonly {
    reason: string
    valuePaise: number
    entries: number
    /** Entries without a cost, so without a value. */
    missingCost: number
  }[]
  /** What left the shop and is no loss, such as goods given to a karigar. */
  movedOut?: readonly { reason: string; valuePaise: number; entries: number }[]
  items: readonly {
    name: string
    valuePaise: number
    reason: string
    quantity: string
    unit?: string | null
  }[]
}

/**
 * Both ends of the period may be left open.
 */
export const lossReport = (from?: string, to?: string): Promise<LossReport> =>
  api.get(withQuery('/inventory/reports/losses', { from, to }))

/**
 * The outer buckets carry totals, the inner ones the share of a single item. A quantity can stand
 * there without a value, so null or undefined must not be shown as zero.
 */
export interface AgeingReport {
  buckets: readonly { bucket: string; valuePaise: number; items: number }[]
  items: readonly {
    name: string
    unit?: string | null
    buckets: Readonly<Record<string, { quantity: string; valuePaise?: number | null }>>
  }[]
}

export const ageingReport = (): Promise<AgeingReport> => api.get('/inventory/reports/ageing')

/**
 * A null stock value means that it is not known, which is not the same as 0 paise.
 */
export interface MovementReport {
  deadValuePaise: number
  dead: readonly {
    name: string
    stockValuePaise: number | null
    onHand: string
    unit?: string | null
    lastSaleAt?: string | null
  }[]
  /** Fastest first. */
  ranking: readonly { name: string; soldQty: string; unit?: string | null; onHand: string }[]
}

export const movementReport = (days: number): Promise<MovementReport> =>
  api.get(`/inventory/reports/movement?days=${days}`)

/**
 * The extra value can be null even when the extra quantity is given.
 */
export interface OverstockReport {
  items: readonly {
    name: string
    extraValuePaise: number | null
    onHand: string
    overstockLevel: string
    extra: string
  }[]
}

export const overstockReport = (): Promise<OverstockReport> =>
  api.get('/inventory/reports/overstock')

/**
 * The value covers only the items counted in itemsValued, so itemsMissingCost belongs next to it.
 */
export interface Valuation {
  stockValuePaise: number
  itemsValued: number
  itemsMissingCost: number
}

/**
 * Neither value needs encoding, as the type allows only two words and a boolean: 'sale' with true
 * gives basis=sale&withGst=true.
 */
export const stockValueAt = (basis: 'purchase' | 'sale', withGst: boolean): Promise<Valuation> =>
  api.get(`/inventory-items/stock-value?basis=${basis}&withGst=${withGst}`)

/** Null clears the level. */
export const setOverstockLevel = (
  id: string,
  overstockLevel: string | null,
  keyed: Keyed,
): Promise<unknown> => api.patch(`/inventory-items/${id}`, { overstockLevel }, keyed)

/** Null when the item was never bought on a purchase bill. */
export type LastSupplier = { name: string } | null

/** Null when no order waits, as far as the bills tell. */
export type LastOrder = { orderNumber: string; day: string } | null

/**
 * The supplier can be null, so a suggestion does not always have someone to order from. Pack size
 * null means that none is set, and packs may then be absent.
 */
export interface ReorderItem {
  productId: string
  name: string
  onHand: string
  avgDaily: string
  suggested: string
  supplier: LastSupplier
  ordered?: LastOrder
  packSize: string | null
  packs?: number | null
}

/**
 * An article is ordered by its sizes: each entry under sizes is a product of its own with its own
 * stock, target and supplier.
 */
export interface ReorderArticle {
  articleId: string
  name: string
  onHand: string
  level: string | null
  sizeCurve: string | null
  curveSource?: string
  suggested: string
  sizes: readonly {
    productId: string
    size: string
    colour: string
    onHand: string
    target: string
    suggested: string
    supplier: LastSupplier
    ordered?: LastOrder
  }[]
}

/**
 * With 7 lead days and nothing else, the query is leadDays=7&salesDays=30.
 */
export const reorderSuggestions = (
  leadDays: number,
  salesDays = 30,
): Promise<{ items: readonly ReorderItem[]; articles?: readonly ReorderArticle[] }> =>
  api.get(`/inventory/reorder?leadDays=${leadDays}&salesDays=${salesDays}`)

/**
 * Level and curve are saved together, so a caller that changes one must send the present value of
 * the other, or null.
 */
export const saveArticleReorder = (
  id: string,
  levels: { reorderLevel: string | null; sizeCurve: string | null },
  keyed: Keyed,
): Promise<unknown> => api.put(`/inventory/reorder/articles/${id}`, levels, keyed)

/**
 * Null takes the pack size away.
 */
export const savePackSize = (id: string, packSize: string | null, keyed: Keyed): Promise<unknown> =>
  api.put(`/inventory/reorder/items/${id}/pack`, { packSize }, keyed)

/**
 * Items without a supplier get no order and come back by name, so a successful answer need not
 * cover everything that was asked for.
 */
export interface DraftOrders {
  orders: readonly { id: string; orderNumber: string; vendorName: string; confirmed: boolean }[]
  noSupplier: readonly { name: string }[]
}

export const makeDraftOrders = (
  leadDays: number,
  items: readonly { productId: string; quantity: string }[],
  keyed: Keyed,
): Promise<DraftOrders> => api.post('/inventory/reorder/draft-orders', { leadDays, items }, keyed)

/**
 * Confirms one order; a set of drafts therefore needs one call, and one key, for each.
 */
export const confirmPurchaseOrder = (id: string, keyed: Keyed): Promise<unknown> =>
  api.post(`/purchase-orders/${id}/confirm`, {}, keyed)

export interface SerialUnit {
  id: string
  serialNo: string
  product?: { name: string } | null
  colour?: string | null
  engineNo?: string | null
  keyNo?: string | null
  imei2?: string | null
  customerName?: string | null
  receivedAt?: string | null
}

export interface FoundSerial {
  id: string
  serialNo: string
  productId: string
  product: { name: string; warrantyMonths?: number | null }
  /** The day on which its buyer got it, and what stands on the line of the bill. */
  soldAt?: string | null
  /**
   * The trade fields are unknown in type, so check a value before using it.
   */
  line?: { tradeFields?: Readonly<Record<string, unknown>> | null } | null
  /** Any other status than these two is a removed unit. */
  status: string
  supplierName?: string | null
  customerName?: string | null
  events: readonly {
    at: string
    kind: string
    documentNumber?: string | null
    partyName?: string | null
  }[]
}

/**
 * The text comes from a user or a scanner, so it is encoded: A&1 becomes A%261, where a bare &
 * would cut the query short.
 */
export const lookupSerial = (q: string): Promise<{ items: readonly FoundSerial[] }> =>
  api.get(`/inventory/serials/lookup?q=${encodeURIComponent(q)}`)

export interface SerialCounts {
  productId: string
  name: string
  inStock: number
  sold: number
  removed: number
}

/**
 * Sent without a query, which is what asks for counts per product.
 */
export const serialReport = (): Promise<{ products: readonly SerialCounts[] }> =>
  api.get('/inventory/serials/report')

/** An empty query is what tells the server to list units instead of counts. */
export const serialUnits = (
  productId?: string,
  status?: 'IN_STOCK' | 'SOLD',
): Promise<{ items: readonly SerialUnit[] }> => {
  // Filters left out are not set at all, so both, one or none may apply: p1 with SOLD gives
  // productId=p1&status=SOLD.
  const query = new URLSearchParams()
  if (productId) query.set('productId', productId)
  if (status) query.set('status', status)
  return api.get(`/inventory/serials/report?${query.toString()}`)
}

/**
 * Either the second IMEI is sent alone or the three vehicle fields together, never a mix.
 */
export const updateSerialUnit = (
  id: string,
  changes: { imei2: string } | { engineNo: string; colour: string; keyNo: string },
  keyed: Keyed,
): Promise<unknown> => api.patch(`/inventory/serials/${id}`, changes, keyed)

/**
 * Names either a batch or a whole product; the quantity may be left out for both.
 */
export type ExpiryReturn = ({ batchId: string } | { productId: string }) & { quantity?: string }

/**
 * Each item in the answer carries either a draft or an error of its own, so look at every one even
 * when the call itself succeeds.
 */
export const draftExpiryDeskReturns = (
  items: readonly ExpiryReturn[],
  keyed: Keyed,
): Promise<{ items: readonly { debitNoteId?: string; error?: string }[] }> =>
  api.post('/expiry-desk/return-drafts', { items }, keyed)
