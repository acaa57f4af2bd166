import { indiaDay } from '#/billing/indiaDay'
import { timesOver } from '#/billing/rounding'
import { brandKey } from '#/masters/items/prices/rules/rateCard'
import { listForBill } from '#/masters/items/prices/rules/season'
import { saved, type RecordRow, type Records, type Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { products } from '../items/items'
import { contacts } from '../parties/parties'

interface BrandOff {
  brand: string
  offBps: number
}

export interface PriceList {
  name: string
  description?: string | null
  isActive: boolean
  /** Prices every new bill between two moments, of customers who have no list of their own. */
  festival?: boolean
  validFrom?: string | null
  validTo?: string | null
  /** What comes off the own price of whatever the list does not name. */
  defaultOffBps?: number | null
  /** The same for the items of a brand, in place of that. */
  brandOffs?: BrandOff[]
}

/** A price without GST, from a quantity on. */
export interface ListedPrice {
  priceListId: string
  productId?: string | null
  serviceItemId?: string | null
  pricePaise: number
  minQuantity: number
  /** What customers paid before GST was taken out of it, and what that left: they pay it again once GST is given up. */
  gstTakenOut?: { fromPaise: number; toPaise: number } | null
}

export const priceLists = (shop: Shop): Records<PriceList> =>
  shop.records<PriceList>('priceList', 'Price list')

export const listedPrices = (shop: Shop): Records<ListedPrice> =>
  shop.records<ListedPrice>('priceListItem', 'Price')

/** The list by which a new bill is priced when nobody chose one: its customer's, else that of the season. */
export function listOf(shop: Shop, contactId: string): string | null {
  const { priceListId } = contacts(shop).get(contactId)
  const today = indiaDay(shop.madeAt())
  return listForBill(priceLists(shop).list(), priceListId, today)?.id ?? null
}

const LIST = `json_extract(data, '$.priceListId')`
const PRODUCT = `json_extract(data, '$.productId')`
const SERVICE = `json_extract(data, '$.serviceItemId')`

/** A bill asks for each of its lines, and a list may name every item of the shop. */
export const PRICE_INDEX = `
  CREATE INDEX IF NOT EXISTS listed_prices ON records (business_id, ${LIST}, ${PRODUCT})
    WHERE kind = 'priceListItem';
`

export interface Asked {
  productId?: string | null | undefined
  serviceItemId?: string | null | undefined
  qtyMillis: number
}

/** All prices that a list has for one item or service, the one for the most first. */
export const slabsFor = (
  shop: Shop,
  priceListId: string,
  { productId, serviceItemId }: Omit<Asked, 'qtyMillis'>,
): Saved<ListedPrice>[] =>
  shop
    .rows<RecordRow>(
      `SELECT * FROM records
       WHERE business_id = :business AND kind = 'priceListItem' AND ${LIST} = :priceListId
         AND ${PRODUCT} IS :productId AND (:productId IS NOT NULL OR ${SERVICE} = :serviceItemId)`,
      { priceListId, productId: productId ?? null, serviceItemId: serviceItemId ?? null },
    )
    .map((row) => saved<ListedPrice>(row))
    .toSorted((a, b) => b.minQuantity - a.minQuantity)

type ListTerms = { pricePaise: number; slab: Saved<ListedPrice> } | { offBps: number }

/** What a list does to one line: a price without GST, or a cut of the line's own; null for nothing. */
export function onList(
  shop: Shop,
  priceListId: string | null | undefined,
  { brand, ...asked }: Asked & { brand?: unknown },
): ListTerms | null {
  // A list that was switched off since prices no new bill.
  const list = priceListId ? priceLists(shop).find(priceListId) : null
  if (!list?.isActive) return null
  const own = slabsFor(shop, list.id, asked)
  const { parentProductId: productId } = products(shop).find(asked.productId ?? '') ?? {}
  // An article is priced for all of its sizes and colours that have no price of their own there.
  const slabs = own.length === 0 && productId ? slabsFor(shop, list.id, { productId }) : own
  // "From 1" is a price for every sale: half a kilo of it, too.
  const slab = slabs.find(
    ({ minQuantity }) => minQuantity === 1 || minQuantity * 1000 <= asked.qtyMillis,
  )
  if (slab) return { pricePaise: slab.pricePaise, slab }
  // Who set the item's prices on the list has said for which quantities they are.
  if (slabs.length > 0) return null
  const ofBrand =
    typeof brand === 'string' &&
    list.brandOffs?.find((one) => brandKey(one.brand) === brandKey(brand))
  const offBps = ofBrand ? ofBrand.offBps : list.defaultOffBps
  return offBps ? { offBps } : null
}

export const cutBy = (paise: number, offBps: number): number =>
  paise - timesOver(paise, offBps, 10_000)

/** What a quantity costs by the list's own prices, before GST. */
export function slabQuote(shop: Shop, priceListId: string, asked: Asked) {
  const terms = onList(shop, priceLists(shop).get(priceListId).id, asked)
  const quantity = asked.qtyMillis / 1000
  if (!terms || !('slab' in terms)) {
    return { quantity, unitPricePaise: null, amountPaise: null, slab: null }
  }
  const { pricePaise: unitPricePaise, slab } = terms
  const amountPaise = timesOver(unitPricePaise, asked.qtyMillis, 1000)
  return { quantity, unitPricePaise, amountPaise, slab }
}
