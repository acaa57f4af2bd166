import { indiaDay } from '#/billing/indiaDay'
import { timesOver } from '#/billing/rounding'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { expiringGoods } from './expiryDesk'
import { chargesGst } from '../bills/chargesGst'
import { costsOf } from '../figures/costs'
import { gstInPrice } from '../items/gstInPrice'
import { besideStocked, type Product, stockedItems } from '../items/items'
import { rateOfItem } from '../rates/itemRate'
import { onHand, signedQuantity } from './stock'
import { lowStock } from './stockLevels'
import { canRunOut } from './stockList'

export interface HeldItem {
  item: Saved<Product>
  /** In thousandths; below zero when more was sold than ever came in. */
  millis: number
}

export function heldItems(shop: Shop, items = stockedItems(shop)): HeldItem[] {
  if (items.length === 0) return []
  const stock = onHand(shop)
  return items.map((item) => ({ item, millis: stock.get(item.id) ?? 0 }))
}

/** What goods of the shop cost at today's average; null where no price is known. */
export function costsToday(
  shop: Shop,
  held: readonly HeldItem[] = [],
): (productId: string, millis: number) => number | null {
  const costOf = costsOf(
    shop,
    held.map(({ item }) => item),
  )
  const today = indiaDay(shop.db.now())
  return (productId, millis) => costOf(productId, today, millis)
}

/** What GST comes to on so much of an item that is worth so much without it. */
export const gstOn = (paise: number, item: Partial<Product>, millis: number) =>
  timesOver(paise, rateOfItem(item, paise, millis), 10_000)

/** What so much of an item sells for; null without a price. */
function saleWorths(shop: Shop) {
  const [isInPrice, isTaxed] = [gstInPrice(shop), chargesGst(shop)]
  return (item: Partial<Product>, millis: number, withGst: boolean): number | null => {
    const { sellingPricePaise } = item
    if (!sellingPricePaise) return null
    const worth = timesOver(millis, sellingPricePaise, 1000)
    if (!isTaxed || isInPrice(item) === withGst) return worth
    return withGst
      ? worth + gstOn(worth, item, millis)
      : timesOver(worth, 10_000, 10_000 + rateOfItem(item, worth, millis, true))
  }
}

/** What one of an item earns before GST when it is sold today; null where its price or its cost is not known. */
export function earnedByOne(shop: Shop): (item: Partial<Saved<Product>>) => number | null {
  const [priceOf, costOf] = [saleWorths(shop), costsToday(shop)]
  return (item) => {
    const price = priceOf(item, 1000, false)
    const cost = item.id ? costOf(item.id, 1000) : 0
    return price === null || cost === null ? null : price - cost
  }
}

interface Basis {
  basis: 'purchase' | 'sale'
  withGst: boolean
}

/** What lies on the shelves, and what all of it is worth. Items without a price are counted apart. */
export function stockWorth(shop: Shop, { basis, withGst }: Basis) {
  const held = heldItems(shop)
  const costOf = costsToday(shop, held)
  const priceOf = saleWorths(shop)
  const worthOf = (one: HeldItem): number | null => {
    if (basis === 'sale') return priceOf(one.item, one.millis, withGst)
    const cost = costOf(one.item.id, one.millis)
    return cost === null || !withGst ? cost : cost + gstOn(cost, one.item, one.millis)
  }
  // What lies there still of an item that was deleted is in the balance sheet, too.
  const beside = heldItems(shop, besideStocked(shop))
  const valued = [...held, ...beside]
    .filter(({ millis }) => millis > 0)
    .map((one) => ({ ...one, worth: worthOf(one) }))
  const days = expiringGoods(shop, 30)
  const isLow = lowStock(shop, new Map(held.map(({ item, millis }) => [item.id, millis])))
  const runsOut = canRunOut(shop)
  return {
    stockValuePaise: valued.reduce((sum, { worth }) => sum + (worth ?? 0), 0),
    itemsValued: valued.filter(({ worth }) => worth !== null).length,
    itemsMissingCost: valued.filter(({ worth }) => worth === null).length,
    itemsNegative: held.filter(({ item, millis }) => millis < 0 && runsOut(item)).length,
    outCount: held.filter(({ item, millis }) => millis === 0 && runsOut(item)).length,
    lowCount: held.filter(({ item }) => isLow(item)).length,
    nearExpiryCount: days.filter(({ expired }) => !expired).length,
    expiredCount: days.filter(({ expired }) => expired).length,
    valued,
  }
}

export const stockWorthRows = (valued: ReturnType<typeof stockWorth>['valued']) =>
  valued.map(({ item, millis, worth }) => ({
    productId: item.id,
    name: item.name,
    unit: item.unit,
    quantity: signedQuantity(millis),
    costPaise: worth === null ? null : timesOver(worth, 1000, millis),
    stockValuePaise: worth,
  }))
