import { timesOver } from '../../src/billing/rounding'
import type { Records } from '../frame/records'
import type { Shop } from '../frame/shop'

export interface PriceList {
  name: string
  isActive: boolean
  /** What comes off the own price of whatever the list does not name. */
  defaultOffBps?: number | null
}

/** A price without GST, from a quantity on. */
interface ListedPrice {
  priceListId: string
  productId?: string | null
  serviceItemId?: string | null
  pricePaise: number
  minQuantity: number
}

export const priceLists = (shop: Shop): Records<PriceList> =>
  shop.records<PriceList>('priceList', 'Price list')

export const listedPrices = (shop: Shop): Records<ListedPrice> =>
  shop.records<ListedPrice>('priceListItem', 'Price')

interface Asked {
  productId?: string | null | undefined
  serviceItemId?: string | null | undefined
  qtyMillis: number
}

/** What a list does to one line: a price without GST, or a cut of the line's own; null for nothing. */
export function onList(
  shop: Shop,
  priceListId: string | null | undefined,
  { productId, serviceItemId, qtyMillis }: Asked,
): { pricePaise: number } | { offBps: number } | null {
  // A list that was switched off since prices no new bill.
  const list = priceListId ? priceLists(shop).find(priceListId) : null
  if (!list?.isActive) return null
  const [reached] = listedPrices(shop)
    .list({
      where: productId
        ? { priceListId: list.id, productId }
        : { priceListId: list.id, serviceItemId },
    })
    .filter(({ minQuantity }) => minQuantity * 1000 <= qtyMillis)
    .sort((a, b) => b.minQuantity - a.minQuantity)
  if (reached) return { pricePaise: reached.pricePaise }
  return list.defaultOffBps ? { offBps: list.defaultOffBps } : null
}

export const cutBy = (paise: number, offBps: number): number =>
  paise - timesOver(paise, offBps, 10_000)
