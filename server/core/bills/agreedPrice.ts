import { mrpAfterDiscountPaise, mrpDiscountPct } from '#/desks/retail/rules/mrpDiscount'
import { batchMrp, type PackMrp } from '#/masters/items/rules/unitRates'
import { isValueObject } from '#/trade/rules/cleanTradeFields'
import type { Shop } from '../../frame/shop'
import type { Contact } from '../parties/parties'
import type { SoldLine } from './sell'

const printedOnBatches = (shop: Shop, productId: string): (number | null)[] =>
  shop
    .rows<PackMrp>(
      `SELECT DISTINCT mrp_paise AS mrpPaise, pack_millis AS packMillis FROM stock_batches
       WHERE business_id = :business AND product_id = :productId AND mrp_paise IS NOT NULL`,
      { productId },
    )
    .map((batch) => batchMrp(batch, 1000))

/**
 * What is printed on a batch, or what an agreed part off the MRP leaves, is what the item costs that customer. Phones
 * offer a price again that somebody got once; as one of their own it would stay theirs when the batch is sold out, or
 * the agreement ends.
 */
export function withAgreedPrice(shop: Shop, buyer: Contact, line: SoldLine): SoldLine {
  const { tradeFields } = buyer
  const pct = mrpDiscountPct(isValueObject(tradeFields) ? tradeFields : null)
  const { productId, mrpPaise, ownPricePaise, sent } = line
  const paise = sent.unitPricePaise ?? ownPricePaise
  if (paise === ownPricePaise || !productId || !sent.priceIncludesTax) return line
  const printed = printedOnBatches(shop, productId)
  const isAgreed =
    printed.includes(paise) ||
    (pct > 0 &&
      [mrpPaise, ...printed].some((mrp) => mrp && mrpAfterDiscountPaise(mrp, pct) === paise))
  return isAgreed ? { ...line, ownPricePaise: paise } : line
}
