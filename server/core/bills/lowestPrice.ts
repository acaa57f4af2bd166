import { billDiscountAmount } from '../../../src/billing/billDiscount'
import { linePaiseBeforeBill } from '../../../src/billing/computeLine'
import { isUndercut } from '../../../src/billing/lineChecks'
import { timesOver } from '../../../src/billing/rounding'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { products } from '../items'
import { preferencesOf } from '../preferences'
import type { BillInput, LineInput } from './input'
import { sell } from './sell'

type Priced = Pick<BillInput, 'lines' | 'priceListId' | 'billDiscountBps' | 'billDiscountPaise'>

const OWN_PRICE = { unitPricePaise: null, discountBps: null, discountPaise: null }

/** Where the owner says so, only whoever sees the costs goes below an item's lowest price. */
export function checkLowestPrices(shop: Shop, input: Priced): void {
  if (preferencesOf(shop).belowMinPriceBlockStaff !== true) return
  const priced = (line: LineInput) => sell(shop, line, false, input.priceListId)
  const sold = input.lines.map(priced)
  const nets = sold.map(({ pricing }) => linePaiseBeforeBill(pricing))
  const allPaise = nets.reduce((sum, net) => sum + net, 0)
  const offPaise = billDiscountAmount(
    allPaise,
    input.billDiscountBps ?? 0,
    input.billDiscountPaise ?? 0,
  )
  for (const [i, { sent, productId, name, unitFactor, pricing }] of sold.entries()) {
    if (!productId || sent.schemeId) continue
    const netPaise = nets[i] ?? 0
    const isTooLow = isUndercut({
      netPaise,
      billSharePaise: allPaise > 0 ? timesOver(offPaise, netPaise, allPaise) : 0,
      qtyMillis: pricing.qtyMillis,
      factorMillis: Math.round(Number(unitFactor ?? 1) * 1000),
      minSellingPricePaise: products(shop).get(productId).minSellingPricePaise,
      usualPaise: priced({ ...sent, ...OWN_PRICE }).pricing.unitPricePaise,
    })
    if (isTooLow) {
      refuse(
        422,
        'BELOW_LOWEST_PRICE',
        `"${name}" may not be sold below its lowest price. Ask the owner or a manager.`,
      )
    }
  }
}
