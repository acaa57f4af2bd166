import { api } from '#/net/client'
import type { StockRow } from '../stock/client'

/** Special prices for a set of customers. */
export interface PriceList {
  id: string
  name: string
  isActive: boolean
}

export const listPriceLists = (): Promise<{ items: PriceList[] }> =>
  api.get('/price-lists?limit=100')

/** What the server keeps of an item's stock, once the item is there. */
export const stockLevelsOf = (serverId: string): Promise<StockRow> =>
  api.get(`/inventory-items/by-product/${encodeURIComponent(serverId)}`)
