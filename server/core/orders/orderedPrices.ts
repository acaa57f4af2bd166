import { inBaseUnit } from '#/billing/packUnits'
import { sumOf } from '#/billing/sumOf'
import type { Shop } from '../../frame/shop'
import { billedSince, isSince } from '../bills/billedSince'
import type { LineInput } from '../bills/input'
import { type Goods, haveSameGoods } from '../bills/sameGoods'
import { goodsMillis } from '../bills/sell'
import { isStranger } from '../figures/owedInAll'
import { waitingOrders } from './salesOrders'

type Price = Pick<LineInput, 'unitPricePaise' | 'priceIncludesTax'>

/**
 * What a customer was told for goods that leave without the order, such as on challans. It holds for as many as were
 * ordered: the order stays open when all of them are billed on other ways, and its price would hold for ever.
 */
export function orderedPrices(
  { whole }: Shop,
  contactId: string,
  lines: readonly Goods[],
): (productId: string) => Price {
  // One name stands for many people.
  const waiting = isStranger(whole, contactId)
    ? []
    : waitingOrders(whole, { contactId })
        .toReversed()
        .filter(({ pricedLines }) => haveSameGoods(pricedLines, lines))
  const [oldest] = waiting
  if (!oldest) return () => ({})
  // Read once: such orders stay open for years, and so many bills have come since.
  const deal = { contactId, since: oldest.orderDate, lines, origin: 'SALES_ORDER' }
  const sold = billedSince(whole, deal)
  return (productId) => {
    const isIt = (line: Goods): boolean => line.productId === productId
    // What was billed beyond the older orders belongs to the next one.
    let beyond = Number.POSITIVE_INFINITY
    for (const order of waiting) {
      const ordered = order.pricedLines.filter(isIt)
      const [first] = ordered
      if (!first) continue
      const goods = sold
        .filter(({ bill }) => isSince(bill.invoiceDate, { since: order.orderDate }))
        .flatMap((one) => one.goods.filter(({ line }) => isIt(line)))
      const billed = sumOf(goods, ({ line, left }) => inBaseUnit(left, line.unitFactor))
      const open = sumOf(ordered, goodsMillis) - Math.min(beyond, billed)
      if (open > 0) {
        const { unitPricePaise, priceIncludesTax } =
          order.lines.find(({ id }) => id === first.id) ?? {}
        // A box has another price than its pieces.
        return unitPricePaise == null || first.unitFactor
          ? {}
          : { unitPricePaise, priceIncludesTax }
      }
      beyond = -open
    }
    return {}
  }
}
