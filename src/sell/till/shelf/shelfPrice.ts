import { indiaDay } from '#/billing/indiaDay'
import { customerPays } from '#/devices/labels/customerPays'
import type { Product } from '#/store/records/Product'
import type { CartPricing } from '../rules/cartTotals'

/** What one of an item costs whoever buys it today, GST included; null for one without a price. */
export const shelfPrice = (
  item: Product,
  { inclusiveDefault, supplyBill }: Pick<CartPricing, 'inclusiveDefault' | 'supplyBill'>,
): number | null =>
  customerPays(item, {
    includesTax: inclusiveDefault,
    withoutGst: supplyBill,
    day: indiaDay(),
  })
