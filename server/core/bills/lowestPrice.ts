/*
 * Refuses a bill when an item on it counts as undercut once its line discount and its share of the
 * bill discount are off. Lines are priced as sent, then set against the price that they would have
 * had with nothing typed on them. When a bill is changed, its earlier state goes through the same
 * pass, so that only what has become cheaper per unit since then is refused.
 */
import { billDiscountAmount } from '#/billing/billDiscount'
import { linePaiseBeforeBill } from '#/billing/computeLine'
import { indiaDay } from '#/billing/indiaDay'
import { isUndercut } from '#/billing/lineChecks'
import { timesOver } from '#/billing/rounding'
import { isPriceByWeight } from '#/trade/rules/jewels/weighed'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { type Product, products } from '../items/items'
import { ornamentPrices } from '../jewellery/ornamentPrices'
import { preferencesOf } from '../settings/preferences'
import type { BillInput, LineInput } from './input'
import { sell } from './sell'

type Priced = Pick<
  BillInput,
  'contactId' | 'invoiceDate' | 'lines' | 'priceListId' | 'billDiscountBps' | 'billDiscountPaise'
>

/**
 * Spread over a line, these nulls drop the typed price and discounts, so that `sell` has to find
 * the price itself.
 */
const OWN_PRICE = { unitPricePaise: null, discountBps: null, discountPaise: null }

interface LowLine {
  id: string | null | undefined
  name: string
  netPaise: number
  qtyMillis: number
}

function belowLowest(shop: Shop, input: Priced): LowLine[] {
  const by = {
    priceListId: input.priceListId,
    ornaments: ornamentPrices(shop, input),
    taxedOn: indiaDay(shop.madeAt()),
  }
  const priced = (line: LineInput) => sell(shop, line, false, by)
  const usualPaise = (line: LineInput, item: Product): number | null => {
    const { unitPricePaise = null, tradeFields } = line
    // The rate may have risen since the phone weighed the ornament.
    if (isPriceByWeight(tradeFields, unitPricePaise)) return unitPricePaise
    const ornament = by.ornaments(item, tradeFields)
    // An ornament whose price cannot be worked out has no usual price, and does not fall back on
    // `sell`.
    if (ornament) return ornament.ok ? ornament.price.unitPricePaise : null
    return priced({ ...line, ...OWN_PRICE }).pricing.unitPricePaise
  }
  const sold = input.lines.map(priced)
  const nets = sold.map(({ pricing }) => linePaiseBeforeBill(pricing))
  const allPaise = nets.reduce((sum, net) => sum + net, 0)
  // The discount is taken on all lines together, also those skipped below: without them the shares
  // of the others would come out too large.
  const offPaise = billDiscountAmount(
    allPaise,
    input.billDiscountBps ?? 0,
    input.billDiscountPaise ?? 0,
  )
  return sold.flatMap(({ sent, productId, name, unitFactor, pricing }, i) => {
    if (!productId || sent.schemeId) return []
    const netPaise = nets[i] ?? 0
    // With 1000 paise off a bill of 10000, a line of 6000 bears 600. A bill that comes to 0 has
    // nothing to share by, and would divide by zero.
    const billSharePaise = allPaise > 0 ? timesOver(offPaise, netPaise, allPaise) : 0
    const { qtyMillis } = pricing
    const item = products(shop).get(productId)
    const isTooLow = isUndercut({
      netPaise,
      billSharePaise,
      qtyMillis,
      factorMillis: Math.round(Number(unitFactor ?? 1) * 1000),
      minSellingPricePaise: item.minSellingPricePaise,
      usualPaise: usualPaise(sent, item),
    })
    return isTooLow ? { id: sent.id, name, netPaise: netPaise - billSharePaise, qtyMillis } : []
  })
}

/**
 * Where the owner says so, only whoever sees the costs goes below an item's lowest price. What stood so low
 * on the bill `before` it was changed was allowed then.
 */
export function checkLowestPrices(shop: Shop, input: Priced, before?: Priced): void {
  // A preference that was never set lets every price through.
  if (preferencesOf(shop).belowMinPriceBlockStaff !== true) return
  const stood = before ? belowLowest(shop, before) : []
  // Multiplying crosswise compares prices per unit without dividing. From 9000 paise for 2000
  // millis to 4500 for 1000 is the same price and stays allowed; 4400 would be refused.
  const isNew = (line: LowLine) =>
    !stood.some(
      (was) => was.id === line.id && line.netPaise * was.qtyMillis >= was.netPaise * line.qtyMillis,
    )
  const wrong = belowLowest(shop, input).find(isNew)
  if (wrong) {
    refuse(
      422,
      'BELOW_LOWEST_PRICE',
      `"${wrong.name}" may not be sold below its lowest price. Ask the owner or a manager.`,
    )
  }
}
