/*
 * Answers a search for a salt or a brand with the active brands of each salt that matches, priced
 * and compared. One pass over the items groups them by salt key and notes which salts were asked
 * for. The groups are laid out only afterwards, because a brand that matches late in the list must
 * also bring those read before it. Items without a salt take no part.
 */
import { brandPricePaise } from '#/desks/retail/rules/priceGap'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Product, products } from '../items/items'
import { onHand, signedQuantity } from '../stock/stock'
import { makerOf, saltKey, saltOf } from './medicines'

/** Every brand of each salt that is asked for by its own name or by that of a brand, the cheapest first. */
export function genericSearch(shop: Shop, search: string) {
  const wanted = saltKey(search.trim())
  if (wanted.length < 2) return { items: [] }
  const bySalt = new Map<string, Saved<Product>[]>()
  const asked = new Map<string, string>()
  for (const item of products(shop).list({ where: { isActive: true } })) {
    const salt = saltOf(item)
    if (!salt) continue
    const key = saltKey(salt)
    bySalt.set(key, [...(bySalt.get(key) ?? []), item])
    // The line break keeps a search from matching across the end of the salt and the start of the
    // name: `saltKey` turns white space into single spaces, so `wanted` never holds one. The first
    // matching brand decides how the salt is spelt in the answer.
    if (`${key}\n${saltKey(item.name)}`.includes(wanted) && !asked.has(key)) {
      asked.set(key, salt)
    }
  }
  const stock = onHand(shop)
  return {
    items: [...asked]
      .toSorted(([a], [b]) => a.localeCompare(b))
      .map(([key, salt]) => ({ salt, items: brandsOf(bySalt.get(key) ?? [], stock) })),
  }
}

function brandsOf(items: readonly Saved<Product>[], stock: ReadonlyMap<string, number>) {
  // Brands without a price go last. Two of them give Infinity - Infinity, which is NaN and counts
  // as false, so the name decides.
  const brands = items
    .map(({ sellingPricePaise = null, mrpPaise = null, ...item }) => ({
      item,
      sellingPricePaise,
      mrpPaise,
      price: brandPricePaise({ sellingPricePaise, mrpPaise }),
    }))
    .toSorted(
      (a, b) =>
        (a.price ?? Infinity) - (b.price ?? Infinity) || a.item.name.localeCompare(b.item.name),
    )
  // The sort has put the lowest price first, so this is null only when no brand has one. Prices of
  // 1200, 1500 and null give 0, 300 and null more than the cheapest.
  const cheapest = brands[0]?.price ?? null
  return brands.map(({ item, price, sellingPricePaise, mrpPaise }) => {
    const millis = stock.get(item.id) ?? 0
    return {
      id: item.id,
      name: item.name,
      maker: makerOf(item),
      mrpPaise,
      sellingPricePaise,
      inStock: millis > 0,
      quantityOnHand: signedQuantity(millis),
      moreThanCheapestPaise: price === null || cheapest === null ? null : price - cheapest,
    }
  })
}
