import { indiaDay } from '#/billing/indiaDay'
import { dayPlus } from '#/billing/lawDays'
import { sumOf } from '#/billing/sumOf'
import { monthOf, qtyMilli } from '#/desks/delivery/rules/days'
import type { Shop } from '../../frame/shop'
import { madeWhenSold } from '../bills/followers'
import { godowns } from '../stock/godowns'
import { isMarkedBefore, marksOfMonth } from './markRecords'
import { billOfMonth, monthId, months } from './monthBills'
import { subscriptions } from './subscriptions'

/**
 * What homes had got of an item by a moment, in thousandths, though it leaves the stock only with the bill of their month.
 * Whoever marks rounds and never bills them sells the goods in another way: they have left.
 * @param godownId the only place that is asked for: such a bill takes from the main one
 */
export function yetToLeave({ whole: shop }: Shop, godownId: string | null = null) {
  const isThere = !godownId || godowns(shop).find(godownId)?.isDefault
  const homes = Map.groupBy(isThere ? subscriptions(shop).list() : [], (home) => home.productId)
  // Most shops deliver nothing, and count ten thousand items.
  if (homes.size === 0) return () => 0
  const isMade = madeWhenSold(shop, null)
  const isBilling = months(shop).first({}) !== null
  return (productId: string, time = shop.madeAt()): number => {
    if (isMade({ productId })) return 0
    const today = indiaDay(time)
    const before = dayPlus(`${monthOf(today)}-01`, -1)
    const marksOf = (id: string, month: string) => {
      const bill = billOfMonth(shop, monthId(id, month))
      const hasLeft = bill?.status === 'ISSUED' && Date.parse(bill.invoiceDate) <= time
      return hasLeft ? [] : marksOfMonth(shop, id, month)
    }
    const got = (homes.get(productId) ?? [])
      .filter(({ id }) => isBilling || !isMarkedBefore(shop, id, `${monthOf(before)}-01`))
      .flatMap(({ id }) => [before, today].flatMap((day) => marksOf(id, monthOf(day))))
      .filter(({ day, madeAt }) => day < today || (day === today && madeAt <= time))
    return sumOf(got, ({ quantity }) => qtyMilli(quantity) ?? 0)
  }
}
