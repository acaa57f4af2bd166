import { api } from '../../net/client'

/** Special prices for a set of customers. */
export interface PriceList {
  id: string
  name: string
  isActive: boolean
}

export const listPriceLists = (): Promise<{ items: PriceList[] }> =>
  api.get('/price-lists?limit=100')
