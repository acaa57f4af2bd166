import { z } from 'zod'
import { needsPrescription } from '#/billing/prescription'
import type { StoreCatalogueEntry } from '#/growth/store/client'
import { tradeFor } from '#/trade/rules/templateFor'
import { paise } from '../../frame/input'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { chargesGst } from '../bills/chargesGst'
import { businessOf } from '../business/business'
import { gstInPrice } from '../items/gstInPrice'
import { isArticle, type Product, products } from '../items/items'
import { pricesToday } from '../jewellery/ornamentPrices'
import { rateOfItem } from '../rates/itemRate'
import { preferencesOf } from '../settings/preferences'
import { leftOnShelf } from '../stock/leftOnShelf'

export const catalogueInput = z.object({
  items: z
    .array(
      z.object({
        productId: z.string(),
        isVisible: z.boolean(),
        /** Without one the item's selling price counts. */
        onlinePricePaise: paise.nullish(),
      }),
    )
    .max(200),
})

type Entry = Required<StoreCatalogueEntry>

export const storeEntries = (shop: Shop) => shop.records<Entry>('storeEntry')

/** Of an entry and its item. */
function storePrices(shop: Shop): (entry: StoreCatalogueEntry, item: Product) => number {
  const priceOf = pricesToday(shop)
  return (entry, item) => entry.onlinePricePaise ?? priceOf(item) ?? 0
}

/** An article's mark counts for its sizes, too: they are what is ordered. */
function isNotForSale(shop: Shop, item: Product): boolean {
  const article = item.parentProductId ? products(shop).find(item.parentProductId) : null
  return item['notForSale'] === true || article?.['notForSale'] === true
}

export function publishEntries(shop: Shop, { items }: z.output<typeof catalogueInput>): void {
  const priceOf = storePrices(shop)
  for (const { productId, isVisible, onlinePricePaise = null } of items) {
    const item = products(shop).get(productId)
    const entry: Entry = { productId: item.id, isVisible, onlinePricePaise }
    if (isVisible && isNotForSale(shop, item)) {
      refuse(422, 'NOT_FOR_SALE', `"${item.name}" is marked as not for sale.`)
    }
    if (isVisible && isArticle(shop, item.id)) {
      refuse(422, 'CHOOSE_SIZES', `"${item.name}" is sold by size: put its sizes in the store.`)
    }
    if (isVisible && priceOf(entry, item) === 0) {
      refuse(422, 'NO_PRICE', `"${item.name}" needs a price above ₹0 to be in the store.`)
    }
    storeEntries(shop).put(item.id, entry, entry)
  }
}

export interface Offered {
  item: Saved<Product>
  pricePaise: number
  isSoldOut: boolean
  /** The page says so beside the price. Whoever reads nothing of it pays that price. */
  addsGst: boolean
  /** Shown, and not to be ordered: the bill of an order has no room for a doctor, and could never be issued. */
  needsPrescription: boolean
  /** A distributor sells it to chemists, whose licence stands for the prescription. */
  needsLicence: boolean
}

function prescribed(shop: Shop): (item: Product) => boolean {
  if (tradeFor(businessOf(shop).industryType) !== 'pharmacy') return () => false
  const scheduleH = preferencesOf(shop).tradePrefs?.['bill.scheduleHRx'] === true
  return ({ drugSchedule }) =>
    typeof drugSchedule === 'string' && needsPrescription([drugSchedule], { scheduleH })
}

/** Nobody can order a kurti without its size: in place of an article that is in the store its sizes are there. */
function visibleEntries(shop: Shop): Entry[] {
  const entries = storeEntries(shop).list()
  const own = new Set(entries.map(({ productId }) => productId))
  const active = products(shop).list({ where: { isActive: true } })
  const sizes = Map.groupBy(active, ({ parentProductId }) => parentProductId ?? null)
  return entries
    .filter(({ isVisible }) => isVisible)
    .flatMap((entry) => {
      const sizesOfIt = sizes.get(entry.productId)
      if (!sizesOfIt) return entry
      // One that was switched off or on by itself stays so.
      return sizesOfIt.flatMap(({ id }) => (own.has(id) ? [] : { ...entry, productId: id }))
    })
}

/** What customers find in the store: nothing without a price, deleted, or marked as not for sale. */
export function offeredItems(shop: Shop): Offered[] {
  const isInPrice = gstInPrice(shop)
  const isTaxed = chargesGst(shop)
  const priceOf = storePrices(shop)
  const isPrescribed = prescribed(shop)
  const leftOf = leftOnShelf(shop)
  const isDistributor = businessOf(shop).tradeSections.includes('wholesale')
  return visibleEntries(shop)
    .flatMap((entry) => {
      const item = products(shop).find(entry.productId)
      const isSold = item?.isActive && !isNotForSale(shop, item)
      const pricePaise = isSold ? priceOf(entry, item) : 0
      if (!item || pricePaise === 0) return []
      const addsGst = isTaxed && !isInPrice(item) && rateOfItem(item, pricePaise, 1000) > 0
      const isStrong = isPrescribed(item)
      return [
        {
          item,
          pricePaise,
          isSoldOut: leftOf(item) === 0,
          addsGst,
          needsPrescription: isStrong && !isDistributor,
          needsLicence: isStrong && isDistributor,
        },
      ]
    })
    .toSorted((a, b) => a.item.name.localeCompare(b.item.name))
}
