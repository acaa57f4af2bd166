import { type Product, products } from '../../core/items/items'
import { onHandOf } from '../../core/stock/stock'
import { levelsOf } from '../../core/stock/stockLevels'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Usual } from '../stockShelves'

export interface Place {
  item: Saved<Product>
  /** The shelf of the shop that it lies on: "Oil & ghee". */
  shelf: string
  millis: number
  /** Since its supplier came last. */
  soldMillis: number
}

/** What a shop of this size keeps of an item: many small packs, few large ones. */
export function usualMillis({ unit, sellingPricePaise }: Partial<Product>): number {
  if (unit === 'KGS') return 60_000
  const rupees = (sellingPricePaise ?? 0) / 100
  if (rupees <= 30) return 48_000
  if (rupees <= 100) return 24_000
  if (rupees <= 300) return 12_000
  return rupees <= 1000 ? 6_000 : 3_000
}

/** Of oil and milk nearly all goes to the supplier; of spices and pens a fifth stays. */
const MARGIN_BPS: Readonly<Record<string, number>> = {
  'Rice, atta & grains': 1400,
  'Dal & pulses': 1600,
  'Sugar, salt & jaggery': 1000,
  'Oil & ghee': 1100,
  'Masala & dry fruits': 2200,
  'Tea, coffee & drinks': 1400,
  'Biscuits & snacks': 1500,
  'Sauces & ready mixes': 1700,
  'Dairy & eggs': 800,
  'Soap & care': 1500,
  'Cleaning & home': 1600,
  'School & paper': 2000,
}

export const usual: Usual = (item, shelf) => ({
  millis: usualMillis(item),
  // No two packs of a shelf earn the same.
  marginBps: (MARGIN_BPS[shelf] ?? 1200) + (((item.sellingPricePaise ?? 0) / 100) % 7) * 50 - 150,
})

/** What lies on the shelves, as whoever stands before them sees it: nobody buys what isn't there. */
export class Shelves {
  readonly all: readonly Place[]
  readonly #byName: ReadonlyMap<string, Place>
  readonly #shop: Shop

  constructor(shop: Shop) {
    this.#shop = shop
    const names = new Map(
      shop
        .records<{ name: string }>('itemCategory')
        .list()
        .map(({ id, name }) => [id, name]),
    )
    this.all = products(shop)
      .list()
      .map((item) => ({
        item,
        shelf: names.get(item.categoryId ?? '') ?? '',
        millis: onHandOf(shop, item.id),
        soldMillis: 0,
      }))
    this.#byName = new Map(this.all.map((place) => [place.item.name, place]))
  }

  named(name: string): Place {
    const place = this.#byName.get(name)
    if (!place) throw new Error(`The grocer sells no “${name}”.`)
    return place
  }

  /** Tells the shop when one of these has run down to half. */
  watch(names: readonly string[]): void {
    for (const { item } of names.map((name) => this.named(name))) {
      const reorderLevel = String(usualMillis(item) / 2000)
      levelsOf(this.#shop).put(item.id, { reorderLevel }, { reorderLevel, overstockLevel: null })
    }
  }

  /** As much of it as there is. */
  take(place: Place, millis: number): number {
    const taken = Math.min(millis, place.millis)
    place.millis -= taken
    place.soldMillis += taken
    return taken
  }

  put(place: Place, millis: number): void {
    place.millis += millis
  }
}
