import { inBaseUnit } from '#/billing/packUnits'
import { sumOf } from '#/billing/sumOf'
import type { Shop } from '../../frame/shop'
import { billedSince } from '../bills/billedSince'
import type { LineInput } from '../bills/input'
import { goodsMillis } from '../bills/sell'
import { isStranger } from '../figures/owedInAll'
import { waitingOrders } from './salesOrders'

type Price = Pick<LineInput, 'unitPricePaise' | 'priceIncludesTax'>

/**
 * What a customer was told for goods that leave without the order, such as on challans. It holds for as many as were
 * ordered: the order stays open when all of them are billed on other ways, and its price would hold for ever.
 */
export function orderedPrice({ whole }: Shop, contactId: string, productId: string): Price {
  // One name stands for many people.
  if (isStranger(whole, contactId)) return {}
  // What was billed beyond the older orders belongs to the next one.
  let beyond = Number.POSITIVE_INFINITY
  for (const order of waitingOrders(whole, { contactId }).toReversed()) {
    const ordered = order.pricedLines.filter((line) => line.productId === productId)
    const [first] = ordered
    if (!first) continue
    const deal = {
      contactId,
      since: order.orderDate,
      lines: [{ productId }],
      origin: 'SALES_ORDER',
    }
    const goods = billedSince(whole, deal).flatMap((one) => one.goods)
    const billed = sumOf(goods, ({ line, left }) => inBaseUnit(left, line.unitFactor))
    const open = sumOf(ordered, goodsMillis) - Math.min(beyond, billed)
    if (open > 0) {
      const { unitPricePaise, priceIncludesTax } =
        order.lines.find(({ id }) => id === first.id) ?? {}
      // A box has another price than its pieces.
      return unitPricePaise == null || first.unitFactor ? {} : { unitPricePaise, priceIncludesTax }
    }
    beyond = -open
  }
  return {}
}
