import { API_ORIGIN } from '#/net/address'
import { api, withQuery } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'
import type { StoreDecision, StoreOrderStatus } from './rules/orderSteps'

export interface StoreSettings {
  /** The store's link: the last part of its public address. */
  slug: string
  displayName: string
  isLive: boolean
  acceptsOrders: boolean
  minOrderPaise: number
}

export interface StoreOrderLine {
  id: string
  nameSnapshot: string
  quantity: string
  unitPricePaise: number
  lineTotalPaise: number
  /** Of an order that waits: how many there are, where that is no more than was ordered. */
  left?: string
}

export interface StoreOrder {
  id: string
  reference: string
  customerName: string
  customerPhone: string
  deliveryAddress?: string | null | undefined
  customerNote?: string | null | undefined
  status: StoreOrderStatus
  createdAt: string
  itemCount: number
  /** What the customer was quoted. */
  subtotalPaise: number
  lines: StoreOrderLine[]
  decisionNote?: string | null | undefined
  invoiceId?: string | null | undefined
}

export interface StoreCatalogueEntry {
  productId: string
  isVisible: boolean
  /** Without one the item's selling price counts. */
  onlinePricePaise?: number | null | undefined
}

export interface StorePage<Row> {
  data: Row[]
  total: number
}

/** Null while the shop has no store. */
export const getStoreSettings = (): Promise<StoreSettings | null> => api.get('/store/settings')

export const saveStoreSettings = (
  settings: Omit<StoreSettings, 'minOrderPaise'>,
  keyed: Keyed,
): Promise<StoreSettings> => api.put('/store/settings', settings, keyed)

export const ORDERS_PER_PAGE = 50

export const listStoreOrders = (
  status?: StoreOrderStatus | null,
  page = 1,
): Promise<StorePage<StoreOrder>> =>
  api.get(
    withQuery('/store/orders', {
      pageSize: ORDERS_PER_PAGE,
      status,
      page: page === 1 ? null : page,
    }),
  )

export const decideStoreOrder = (
  id: string,
  decision: StoreDecision,
  keyed: Keyed,
): Promise<StoreOrder> => api.post(`/store/orders/${id}/${decision}`, {}, keyed)

/** A draft of the order's bill; asked again, the same one. */
export const billStoreOrder = (id: string, keyed: Keyed): Promise<{ invoiceId: string }> =>
  api.post(`/sales-orders/store/${id}/convert-to-invoice`, {}, keyed)

export const listStoreCatalogue = (
  page = 1,
  pageSize = 100,
): Promise<StorePage<StoreCatalogueEntry>> =>
  api.get(withQuery('/store/catalogue', { pageSize, page: page === 1 ? null : page }))

/** Every entry: an item whose state is not known would be shown as switched off. */
export async function wholeStoreCatalogue(): Promise<StoreCatalogueEntry[]> {
  const entries: StoreCatalogueEntry[] = []
  for (let page = 1; ; page++) {
    const { data, total } = await listStoreCatalogue(page, 500)
    entries.push(...data)
    if (data.length === 0 || entries.length >= total) return entries
  }
}

export const publishStoreCatalogue = (
  items: readonly StoreCatalogueEntry[],
  keyed: Keyed,
): Promise<unknown> => api.put('/store/catalogue', { items }, keyed)

export const storePublicUrl = (slug: string): string => `${API_ORIGIN}/shop/${slug}`
