import { isBillable, isOpen } from '#/desks/restaurant/rules/statuses'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { draftOf } from '../bills/bills'
import { chargeStay } from '../rooms/chargeStay'
import { dishLines } from '../rooms/dishLines'
import { roomStays } from '../rooms/stays'
import { closeOrder } from './closeOrder'
import { dishesOf, orders, tellPhones } from './orders'

/** Closes an order without a bill: its dishes are on the one that a hotel guest gets when he leaves. */
export function chargeToRoom(shop: Shop, id: string, stayId: string): string {
  const order = orders(shop).get(id)
  if (!isOpen(order.status)) refuse(409, 'ORDER_CLOSED', 'This order is already closed.')
  const all = dishesOf(shop, id)
  if (all.some(({ status }) => status === 'PENDING')) {
    refuse(409, 'GUEST_WAITS', 'A guest QR order is waiting. Accept or decline it first.')
  }
  const items = all.filter(({ status }) => isBillable(status))
  if (items.length === 0) refuse(409, 'NO_DISHES', 'There is nothing on this order to charge.')
  const eaten = items.map(({ productId, name, quantity, unitPricePaise }) => ({
    productId,
    name,
    quantity,
    unitPricePaise,
  }))
  const { lines } = draftOf(shop, {
    contactId: roomStays(shop).get(stayId).contactId,
    invoiceDate: new Date(shop.madeAt()).toISOString(),
    lines: dishLines(shop, eaten).map((line) => ({ ...line })),
  })
  const number = chargeStay(shop, stayId, {
    id,
    openedAt: order.openedAt,
    // A menu may hold the GST.
    menuValuePaise: lines.reduce((sum, line) => sum + line.taxableAmountPaise, 0),
    items: eaten,
  })
  closeOrder(shop, id, {
    status: 'BILLED',
    billedAt: new Date(shop.madeAt()).toISOString(),
    billedDishes: Object.fromEntries(items.map((dish) => [dish.id, dish.quantity])),
  })
  orders(shop).change(id, { chargedToStayId: stayId })
  tellPhones(shop, [id])
  return number
}
