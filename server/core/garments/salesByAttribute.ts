/*
 * Adds up what a shop sold over some days, grouped by one attribute of the product. Each sold line
 * finds its group, then adds its quantity under its unit and its value before GST. The finished
 * groups are put into words and sorted by net sales.
 */
import type { AttributeSales } from '#/desks/retail/garments/attributes/client'
import { type Attribute, NO_VALUE } from '#/desks/retail/garments/rules/attributes'
import { DEFAULT_UNIT } from '#/desks/retail/garments/rules/quantity'
import type { Shop } from '../../frame/shop'
import type { Days } from '../books/voucher'
import { inOwnUnit, piecesSold } from '../reports/trade/billFacts'
import { signedQuantity } from '../stock/stock'
import { factFinder } from './itemFacts'

interface Sums {
  /** By unit: metres and pieces are never added up. */
  millis: Map<string, number>
  salesPaise: number
  returnedPaise: number
}

/**
 * Units that come to zero drop out, and where none is left the text is '0'.
 */
const quantityWords = (millis: Sums['millis']): string =>
  [...millis]
    .filter(([, sold]) => sold !== 0)
    .map(([unit, sold]) => `${signedQuantity(sold)} ${unit}`)
    .join(' + ') || '0'

/** What was sold of each brand, season and the like, less what came back, the best first. */
export function salesByAttribute(shop: Shop, days: Days, by: Attribute): AttributeSales[] {
  const factOf = factFinder(shop)
  const groups = new Map<string, Sums>()
  for (const { line, millis, beforeGstPaise } of piecesSold(shop, days)) {
    const { productId, unit } = line
    // Goods typed without a product fall in no group, not even NO_VALUE.
    if (!productId) continue
    const value = factOf(productId, by) ?? NO_VALUE
    const sums = groups.get(value) ?? { millis: new Map(), salesPaise: 0, returnedPaise: 0 }
    groups.set(value, sums)
    const own = factOf(productId, 'unit') ?? unit ?? DEFAULT_UNIT
    sums.millis.set(own, (sums.millis.get(own) ?? 0) + inOwnUnit(line, millis))
    sums.salesPaise += beforeGstPaise
    // A line of -500 lowers salesPaise by 500 and raises returnedPaise by 500; one of 500 leaves
    // returnedPaise alone.
    sums.returnedPaise += Math.max(0, -beforeGstPaise)
  }
  return [...groups]
    .map(([value, { millis, ...paise }]) => ({ value, quantity: quantityWords(millis), ...paise }))
    .toSorted((a, b) => b.salesPaise - a.salesPaise)
}
