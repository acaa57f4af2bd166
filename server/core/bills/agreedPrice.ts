import { factorMillis } from '#/billing/packUnits'
import { mrpAfterDiscountPaise, mrpDiscountPct } from '#/desks/retail/rules/mrpDiscount'
import { batchMrp, type PackMrp, printedPack, unitRatesOf } from '#/masters/items/rules/unitRates'
import { isValueObject } from '#/trade/rules/cleanTradeFields'
import type { Shop } from '../../frame/shop'
import { products } from '../items/items'
import type { Contact } from '../parties/parties'
import type { SoldLine } from './sell'

/** What everybody pays for a strip, of which a till takes as much for each tablet. */
function packPrices(shop: Shop, productId: string): PackMrp[] {
  const { mrpPaise = null, unitRates, ...product } = products(shop).get(productId)
  const item = { ...product, mrpPaise, unitRates: unitRates ?? [] }
  const batches = shop.rows<PackMrp>(
    `SELECT DISTINCT mrp_paise AS mrpPaise, pack_millis AS packMillis FROM stock_batches
     WHERE business_id = :business AND product_id = :productId AND mrp_paise IS NOT NULL`,
    { productId },
  )
  const strips = unitRatesOf(item).flatMap((strip) => {
    const packMillis = factorMillis(strip.factor)
    return [strip.ratePaise, strip.mrpPaise].map((paise) => ({ mrpPaise: paise, packMillis }))
  })
  return [{ mrpPaise }, ...batches.map((batch) => printedPack(item, batch)), ...strips]
}

/**
 * What is printed on a batch, or what an agreed part off the MRP leaves, is what the item costs that customer. Phones
 * offer a price again that somebody got once; as one of their own it would stay theirs when the batch is sold out, or
 * the agreement ends.
 */
export function withAgreedPrice(shop: Shop, buyer: Contact, line: SoldLine): SoldLine {
  const { tradeFields } = buyer
  const pct = mrpDiscountPct(isValueObject(tradeFields) ? tradeFields : null)
  const { productId, ownPricePaise, sent } = line
  const paise = sent.unitPricePaise ?? ownPricePaise
  if (paise === null || paise === ownPricePaise || !productId || !sent.priceIncludesTax) return line
  const isAgreed = packPrices(shop, productId).some(({ mrpPaise, packMillis }) => {
    const ofOne = (packPaise: number) => batchMrp({ mrpPaise: packPaise, packMillis }, 1000) ?? 0
    const less = (printed: number) => mrpAfterDiscountPaise(printed, pct)
    return (
      mrpPaise && [ofOne(mrpPaise), less(ofOne(mrpPaise)), ofOne(less(mrpPaise))].includes(paise)
    )
  })
  return isAgreed ? { ...line, ownPricePaise: paise } : line
}
