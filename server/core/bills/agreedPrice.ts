import { mrpAfterDiscountPaise, mrpDiscountPct } from '#/desks/retail/rules/mrpDiscount'
import { batchMrp } from '#/masters/items/rules/unitRates'
import { isValueObject } from '#/trade/rules/cleanTradeFields'
import type { Shop } from '../../frame/shop'
import type { Contact } from '../parties/parties'
import { batchesOf } from '../stock/pieces'
import type { SoldLine } from './sell'

/**
 * What an agreed part off the MRP leaves is what the item costs that customer. Phones offer a price again that somebody
 * got once; as one of their own it would stay theirs when the agreement ends.
 */
export function withAgreedPrice(shop: Shop, buyer: Contact, line: SoldLine): SoldLine {
  const { tradeFields } = buyer
  const pct = mrpDiscountPct(isValueObject(tradeFields) ? tradeFields : null)
  const { productId, mrpPaise, sent } = line
  if (pct === 0 || !productId || !sent.priceIncludesTax) return line
  const printed = [mrpPaise, ...batchesOf(shop, productId).map((batch) => batchMrp(batch, 1000))]
  const isAgreed = printed.some(
    (mrp) => mrp && mrpAfterDiscountPaise(mrp, pct) === sent.unitPricePaise,
  )
  return isAgreed ? { ...line, ownPricePaise: sent.unitPricePaise ?? null } : line
}
