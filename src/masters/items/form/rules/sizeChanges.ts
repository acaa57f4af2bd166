import type { Product } from '#/store/records/Product'
import type { ItemExtras as StoredExtras, ItemPricing } from '#/store/writes/itemValues'
import type { SizeChanges } from '#/store/writes/items'
import { withCompanions } from '#/store/rules/together'
import type { ItemExtras } from '#/masters/items/catalogue/rules/itemExtras'

const PRICES = [
  'purchasePricePaise',
  'mrpPaise',
  'minSellingPricePaise',
  'defaultDiscountBps',
  'defaultDiscountPaise',
  'priceIncludesTax',
] as const
const FACTS = ['brand', 'season', 'gender', 'articleNo', 'categoryId'] as const

interface SavedItem {
  sellingPricePaise: number
  gstRateBps: number | null
  pricing: ItemPricing
  extras: ItemExtras
}

type Listed = Pick<Product, 'sellingPricePaise' | (typeof PRICES)[number] | (typeof FACTS)[number]>

const plain = (value: unknown): unknown =>
  (typeof value === 'string' ? value.trim() : value) || null

/**
 * What an edit of a main item passes on to its sizes and colours: what changed, with what it says nothing
 * without, and nothing else, for a size may have its own price. Null when there is nothing to pass on.
 */
export function sizeChanges(item: Listed, saved: SavedItem): SizeChanges | null {
  const { sellingPricePaise, gstRateBps, pricing, extras } = saved
  const isPriced = sellingPricePaise !== item.sellingPricePaise
  const isSaid = (key: (typeof PRICES)[number]) => pricing[key] !== undefined
  const changed = PRICES.filter((key) => isSaid(key) && pricing[key] !== item[key])
  // A size with rupees off of its own would be sold with the new percent off as well.
  const passedOn = withCompanions([...changed, ...(isPriced ? ['sellingPricePaise'] : [])])
  const changedPrices: ItemPricing = Object.fromEntries(
    PRICES.filter((key) => passedOn.has(key) && isSaid(key)).map((key) => [key, pricing[key]]),
  )
  const changedFacts: StoredExtras = Object.fromEntries(
    FACTS.flatMap((key) =>
      plain(extras[key]) === plain(item[key]) ? [] : [[key, extras[key]] as const],
    ),
  )
  const isChanged = isPriced || changed.length > 0 || Object.keys(changedFacts).length > 0
  return isChanged
    ? {
        ...(isPriced && { sellingPricePaise, gstRateBps }),
        pricing: changedPrices,
        extras: changedFacts,
      }
    : null
}
