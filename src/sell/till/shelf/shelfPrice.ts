import { indiaDay } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import { customerPays } from '#/devices/labels/customerPays'
import { tr } from '#/i18n/tr'
import type { Product } from '#/store/records/Product'
import { boardPriceOf, isJewelItem } from '#/trade/rules/jewels/jewelLine'
import type { CartPricing } from '../rules/cartTotals'
import { packPaise } from './packPrice'

type Item = Pick<Product, 'tradeFields' | 'unit'>

/** What an ornament costs at the day's rate, GST aside; undefined for what has its price on its own record. */
const ornamentPaise = (
  { tradeFields, unit }: Item,
  { board }: Pick<CartPricing, 'board'>,
): number | undefined =>
  board && isJewelItem(tradeFields) ? (boardPriceOf(tradeFields, unit, board) ?? 0) : undefined

/** What is asked for an item today where that is not the price on its record. */
export const ownPaise = (item: Product, pricing: CartPricing): number | undefined =>
  ornamentPaise(item, pricing) ?? packPaise(item, pricing)

/** What so much of an item costs whoever buys it today, GST included; null for one without a price. */
export const shelfPrice = (item: Product, pricing: CartPricing, qty?: string): number | null =>
  shelfPriceAt(item, pricing, ownPaise(item, pricing), qty)

/** The same at another price than the item's own. */
export function shelfPriceAt(
  item: Product,
  { inclusiveDefault: includesTax, supplyBill: withoutGst }: CartPricing,
  unitPricePaise: number | undefined,
  qty?: string,
): number | null {
  return customerPays(item, { includesTax, withoutGst, day: indiaDay(), unitPricePaise }, qty)
}

/** The price that staff tell a customer. Empty until the phone knows how the shop prices. */
export function priceText(item: Product, pricing: CartPricing | null): string {
  if (!pricing) return ''
  const paise = shelfPrice(item, pricing)
  return paise === null ? tr('No price') : formatPaise(paise)
}
