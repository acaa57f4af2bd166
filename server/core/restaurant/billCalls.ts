import { isOpen } from '#/desks/restaurant/rules/statuses'
import type { Shop } from '../../frame/shop'
import { openOrders, orders } from './orders'

/** By the orders' ids: their guests have asked for the bill. */
const calls = (shop: Shop) => shop.records<{ askedAt: string }>('billCall')

export function askForBill(shop: Shop, orderId: string): void {
  if (!isOpen(orders(shop).get(orderId).status)) return
  const call = { askedAt: new Date(shop.db.now()).toISOString() }
  calls(shop).put(orderId, call, call)
}

/** Until somebody has brought it, although the guests order one more coffee then. */
export const billCalls = (shop: Shop): { orderId: string }[] =>
  openOrders(shop).flatMap(({ id, status, billPrintedAt }) => {
    const askedAt = calls(shop).find(id)?.askedAt ?? ''
    return status === 'OPEN' && askedAt > (billPrintedAt ?? '') ? { orderId: id } : []
  })
