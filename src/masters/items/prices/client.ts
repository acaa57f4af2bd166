/*
 * Holds the shapes and the server calls for price lists, their items and their rate cards. Lists
 * are read to the last page before they are returned; each of the other functions is a single
 * request. Those that add, remove or restore take a Keyed and hand it on with the request, while
 * the ones that set values on something existing do not.
 */
import { allPages, type ListPage } from '#/net/allPages'
import { api, withQuery } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'
import type { PriceList } from '../client'

export interface BrandOff {
  brand: string
  offBps: number
}

export interface SeasonBody {
  /** The list prices by itself the bills between two moments. */
  festival: boolean
  validFrom: string | null
  validTo: string | null
}

/** What comes off the items' own prices, where the list does not name the item. */
export interface RateCardBody {
  defaultOffBps: number | null
  brandOffs: readonly BrandOff[]
}

/** A list with what its own screen shows; documents need only its name. */
export interface PriceListRecord extends PriceList, Partial<SeasonBody>, Partial<RateCardBody> {
  description?: string | null
  itemCount: number
}

/**
 * A row prices either a product or a service item. Both are optional here, so a reader has to
 * handle the absence of either.
 */
export interface PriceListItem {
  id: string
  productId?: string | null
  product?: { name: string } | null
  serviceItem?: { id: string; name: string } | null
  /** Before GST. */
  pricePaise: number
  /** The quantity from which this is the price. */
  minQuantity: number
}

/**
 * Names what is priced by exactly one id. It is spread straight into request bodies and queries,
 * so its keys are the field names that are sent.
 */
export type PricedThing = { productId: string } | { serviceItemId: string }

/**
 * The amounts can be null, so a caller has to check them before showing a price.
 */
export interface SlabQuote {
  quantity: number
  unitPricePaise: number | null
  amountPaise: number | null
  slab?: { minQuantity: number } | null
}

/**
 * Fetches the pages of a list 100 rows at a time and joins them. It adds the query itself, so the
 * path must not have one.
 */
const all = async <Row>(path: string): Promise<{ items: readonly Row[] }> =>
  allPages((page) => api.get<ListPage<Row>>(`${path}?limit=100&page=${page}`))

export const listPriceListRecords = (): Promise<{ items: readonly PriceListRecord[] }> =>
  all('/price-lists')

export const createPriceList = (
  body: { name: string; description?: string },
  keyed: Keyed,
): Promise<PriceListRecord> => api.post('/price-lists', body, keyed)

/**
 * Takes either the name with its description or the season. The answer is typed as partial, so it
 * cannot stand in for the whole record.
 */
export const updatePriceList = (
  id: string,
  body: { name: string; description: string | null } | SeasonBody,
): Promise<Partial<PriceListRecord>> => api.patch(`/price-lists/${id}`, body)

/** Switched off, not gone: old bills name it. */
export const deletePriceList = (id: string, keyed: Keyed): Promise<PriceListRecord> =>
  api.del(`/price-lists/${id}`, keyed)

export const restorePriceList = (id: string, keyed: Keyed): Promise<PriceListRecord> =>
  api.post(`/price-lists/${id}/restore`, {}, keyed)

export const listPriceListItems = (id: string): Promise<{ items: readonly PriceListItem[] }> =>
  all(`/price-lists/${id}/items`)

/**
 * The body holds a list of items, so the single one is wrapped in an array.
 */
export const addPriceListItem = (
  id: string,
  item: PricedThing & { pricePaise: number; minQuantity: number },
  keyed: Keyed,
): Promise<unknown> => api.post(`/price-lists/${id}/items`, { items: [item] }, keyed)

/**
 * Only the price is sent; the quantity a row starts from cannot be changed through this call.
 */
export const updatePriceListItem = (
  id: string,
  itemId: string,
  pricePaise: number,
): Promise<PriceListItem> => api.patch(`/price-lists/${id}/items/${itemId}`, { pricePaise })

export const deletePriceListItem = (id: string, itemId: string, keyed: Keyed): Promise<unknown> =>
  api.del(`/price-lists/${id}/items/${itemId}`, keyed)

export const setPriceListRateCard = (
  id: string,
  card: RateCardBody,
): Promise<Partial<PriceListRecord>> => api.put(`/price-lists/${id}/rate-card`, card)

/**
 * The thing's id goes into the query beside the quantity: 501 of product p1 asks with quantity=501
 * and productId=p1.
 */
export const priceSlabQuote = (
  id: string,
  quantity: number,
  thing: PricedThing,
): Promise<SlabQuote> =>
  api.get(withQuery(`/price-lists/${id}/slab-quote`, { quantity: String(quantity), ...thing }))
