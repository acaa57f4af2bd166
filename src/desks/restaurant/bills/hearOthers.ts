import { tr } from '#/i18n/tr'
import { eq } from '#/store/clauses'
import { restItems, restOrders } from '#/store/database'
import type { RestItem, RestOrder } from '#/store/records/restaurant'
import { isBillable } from '../rules/statuses'

export const dishesOf = (orderId: string): Promise<RestItem[]> =>
  restItems.query(eq('order_id', orderId)).fetch()

/** What the bills of an order depend on, to tell whether it changed meanwhile. */
export const billedAs = (order: RestOrder, dishes: readonly RestItem[]): string =>
  JSON.stringify([
    [order.serviceChargeBps, order.discountBps, order.discountPaise, order.orderType],
    dishes
      .filter(({ status }) => isBillable(status))
      .map(({ id, productId, qty, unitPricePaise }) => [id, productId, qty, unitPricePaise])
      .sort(([a = ''], [b = '']) => (a < b ? -1 : 1)),
  ])

const billedNow = async (id: string): Promise<string> =>
  billedAs(await restOrders.find(id), await dishesOf(id))

export const justChanged = (): Error =>
  new Error(tr('This order has just changed. Look at it again, then settle it.'))

/**
 * Before an order is closed: another till may have cancelled a dish or given a discount since this one last asked.
 * What the cashier has not seen is not billed.
 * @param hear a sync pass
 */
export async function hearOthers<Heard>(id: string, hear: () => Promise<Heard>): Promise<Heard> {
  const seen = await billedNow(id)
  const heard = await hear()
  if ((await billedNow(id)) !== seen) throw justChanged()
  return heard
}
