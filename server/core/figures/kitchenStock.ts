import type { ProfitLoss } from '#/books/accounting/client'
import { sumOf } from '#/billing/sumOf'
import type { Shop } from '../../frame/shop'
import { isYearClosed } from '../books/closedYears'
import { kitchenGoods } from '../stock/kitchenGoods'
import { costsOf } from './costs'

/** What the books count as stock of a kitchen until somebody counts it. No count changes a closed year. */
export function kitchenStock(shop: Shop, day: string): Pick<ProfitLoss, 'kitchenStockPaise'> {
  const left = [...kitchenGoods(shop, day)].filter(([, millis]) => millis > 0)
  if (left.length === 0 || isYearClosed(shop, day)) return {}
  const costOf = costsOf(shop)
  return {
    kitchenStockPaise: sumOf(left, ([productId, millis]) => costOf(productId, day, millis) ?? 0),
  }
}
