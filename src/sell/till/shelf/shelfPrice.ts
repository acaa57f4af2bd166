import { indiaDay } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import { customerPays } from '#/devices/labels/customerPays'
import { tr } from '#/i18n/tr'
import type { Product } from '#/store/records/Product'
import type { CartPricing } from '../rules/cartTotals'

/** What so much of an item costs whoever buys it today, GST included; null for one without a price. */
export const shelfPrice = (
  item: Product,
  { inclusiveDefault: includesTax, supplyBill: withoutGst }: CartPricing,
  qty?: string,
): number | null => customerPays(item, { includesTax, withoutGst, day: indiaDay() }, qty)

/** The price that staff tell a customer. Empty until the phone knows how the shop prices. */
export function priceText(item: Product, pricing: CartPricing | null): string {
  if (!pricing) return ''
  const paise = shelfPrice(item, pricing)
  return paise === null ? tr('No price') : formatPaise(paise)
}
