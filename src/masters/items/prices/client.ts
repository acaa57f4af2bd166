import { api, withQuery } from '../../../net/client'
import type { PriceList } from '../client'

/** A list with what its own screen shows; documents need only its name. */
export interface PriceListRecord extends PriceList {
  description?: string | null
  itemCount: number
  festival?: string | null
  validFrom?: string | null
  validTo?: string | null
}

export interface PriceListItem {
  id: string
  productId?: string | null
  product?: { name: string } | null
  serviceItem?: { id: string; name: string } | null
  pricePaise: number
  minQuantity: string
}

export interface SlabQuote {
  quantity: string | null
  unitPricePaise: number | null
  amountPaise: number | null
  slab?: { minQuantity: string } | null
}

export const listPriceListRecords = (): Promise<{ items: readonly PriceListRecord[] }> =>
  api.get('/price-lists?limit=100')

export const createPriceList = (body: {
  name: string
  description?: string
}): Promise<PriceListRecord> => api.post('/price-lists', body)

export const updatePriceList = (
  id: string,
  body: Partial<
    Pick<
      PriceListRecord,
      'name' | 'description' | 'isActive' | 'festival' | 'validFrom' | 'validTo'
    >
  >,
): Promise<Partial<PriceListRecord>> => api.patch(`/price-lists/${id}`, body)

/** Switched off, not gone: old bills name it. */
export const deletePriceList = (id: string): Promise<PriceListRecord> =>
  api.del(`/price-lists/${id}`)

export const restorePriceList = (id: string): Promise<PriceListRecord> =>
  api.post(`/price-lists/${id}/restore`, {})

export const listPriceListItems = (id: string): Promise<{ items: readonly PriceListItem[] }> =>
  api.get(`/price-lists/${id}/items?limit=100`)

export const addPriceListItem = (
  id: string,
  item: ({ productId: string } | { serviceItemId: string }) & {
    pricePaise: number
    minQuantity: string
  },
): Promise<unknown> => api.post(`/price-lists/${id}/items`, { items: [item] })

export const updatePriceListItem = (
  id: string,
  itemId: string,
  pricePaise: number,
): Promise<PriceListItem> => api.patch(`/price-lists/${id}/items/${itemId}`, { pricePaise })

export const deletePriceListItem = (id: string, itemId: string): Promise<unknown> =>
  api.del(`/price-lists/${id}/items/${itemId}`)

export const setPriceListRateCard = (
  id: string,
  card: { defaultOffBps: number | null; brandOffs: readonly { brand: string; offBps: number }[] },
): Promise<Partial<PriceListRecord>> => api.put(`/price-lists/${id}/rate-card`, card)

export const priceSlabQuote = (
  id: string,
  {
    quantity,
    productId,
    serviceItemId,
  }: Record<'quantity', string> & Partial<Record<'productId' | 'serviceItemId', string>>,
): Promise<SlabQuote> =>
  api.get(withQuery(`/price-lists/${id}/slab-quote`, { quantity, productId, serviceItemId }))
