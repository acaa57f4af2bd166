import { orderOfTicket } from '#/desks/restaurant/rules/kitchen'
import { uniteFlags } from '#/desks/restaurant/rules/guestFlag'
import { millisToQty, qtyMillis } from '#/desks/restaurant/rules/quantities'
import { isOpen } from '#/desks/restaurant/rules/statuses'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import {
  dishes,
  dishesOf,
  dishesOnTicket,
  orders,
  tellPhones,
  tickets,
  ticketsOf,
  type Dish,
  type Order,
} from './orders'

/** Whether a dish is on a bill already: then it stays with its order, whatever a slow phone says of it. */
export const isBilled = (order: Order, dishId: string): boolean =>
  !isOpen(order.status) && order.billedDishes !== null && dishId in order.billedDishes

/** At the same table or under the same token, for what was ordered there and is on no bill. */
function goOn(shop: Shop, order: Saved<Order>): Saved<Order> {
  const { tipPaise: _given, billedAgainAt: _again, ...sameGuests } = order
  const next = orders(shop).add({
    ...sameGuests,
    status: 'OPEN',
    openedAt: new Date(shop.db.now()).toISOString(),
    guests: null,
    serviceChargeBps: 0,
    discountBps: 0,
    discountPaise: 0,
    discountReason: null,
    discountAgreedBps: 0,
    discountLeave: '',
    billPrintedAt: null,
    billedAt: null,
    mergedIntoId: null,
    chargedToStayId: null,
    billedDishes: null,
    continuedAs: null,
  })
  orders(shop).change(order.id, { continuedAs: next.id })
  return next
}

/**
 * Where a dish goes that was ordered at this order: itself while it is open, the table that it was joined to,
 * or else a new order. A tea that is made is billed to those who drink it.
 */
export function homeOf(
  shop: Shop,
  order: Saved<Order>,
  passed: readonly string[] = [],
): Saved<Order> {
  if (isOpen(order.status)) return order
  const nextId = order.continuedAs ?? order.mergedIntoId
  // Two phones may have joined two tables, each into the other.
  const next = nextId && !passed.includes(nextId) ? orders(shop).find(nextId) : null
  return next ? homeOf(shop, next, [...passed, order.id]) : goOn(shop, order)
}

/** What was ordered more of than the bill says. */
export function billTheRest(
  shop: Shop,
  order: Saved<Order>,
  dish: Saved<Dish>,
  quantity: string,
): void {
  const more = qtyMillis(quantity) - qtyMillis(order.billedDishes?.[dish.id] ?? dish.quantity)
  if (more <= 0) return
  const home = homeOf(shop, order)
  dishes(shop).add({ ...dish, orderId: home.id, quantity: millisToQty(more) })
  tellPhones(shop, [home.id])
}

/** Puts tickets to the table that eats what is on them. */
export function ticketsFollow(shop: Shop, ids: Iterable<string>): void {
  const isClosed = (id: string) => !isOpen(orders(shop).find(id)?.status ?? '')
  for (const id of new Set(ids)) {
    const ticket = tickets(shop).find(id)
    if (!ticket) continue
    const orderId = orderOfTicket(ticket.orderId, dishesOnTicket(shop, id), isClosed)
    if (orderId === ticket.orderId) continue
    tickets(shop).change(id, { orderId })
    tellPhones(shop, [orderId, ticket.orderId])
  }
}

/** What is on a bill is billed there, also where another phone has meanwhile moved it to a table that is open. */
export function bringBilled(shop: Shop, { id: orderId, billedDishes }: Saved<Order>): void {
  for (const id of Object.keys(billedDishes ?? {})) {
    const dish = dishes(shop).find(id)
    if (!dish || dish.orderId === orderId) continue
    if (isBilled(orders(shop).get(dish.orderId), id)) continue
    dishes(shop).change(id, { orderId })
    tellPhones(shop, [dish.orderId])
  }
}

export type Closing =
  | { status: 'BILLED'; billedDishes: Record<string, string>; billedAt: string }
  | { status: 'CANCELLED'; mergedIntoId: string | null }

/**
 * Closes an order for good. Whoever bills it knows what is on the bills: what he had not heard of goes on in
 * another order.
 */
export function closeOrder(shop: Shop, id: string, closing: Closing): void {
  const order = orders(shop).change(id, { mergedIntoId: null, ...closing })
  bringBilled(shop, order)
  const { billedDishes } = order
  const left: Saved<Dish>[] = []
  for (const dish of dishesOf(shop, id)) {
    const billed = billedDishes?.[dish.id]
    if (billed === undefined) {
      if (dish.status !== 'VOID' || order.mergedIntoId) left.push(dish)
    } else if (billed !== dish.quantity) {
      billTheRest(shop, order, dish, dish.quantity)
      dishes(shop).change(dish.id, { quantity: billed })
    }
  }
  const flag = order.guestFlag
  if (left.length > 0 || (order.mergedIntoId && flag)) {
    const home = homeOf(shop, order)
    for (const dish of left) dishes(shop).change(dish.id, { orderId: home.id })
    orders(shop).change(home.id, { guestFlag: uniteFlags(home.guestFlag, flag) })
  }
  ticketsFollow(
    shop,
    ticketsOf(shop, id).map((ticket) => ticket.id),
  )
}
