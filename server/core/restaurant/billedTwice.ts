import { indiaDay } from '#/billing/indiaDay'
import { qtyMillis } from '#/desks/restaurant/rules/quantities'
import type { BilledTwice } from '#/desks/restaurant/types/floor'
import { type RecordRow, type Saved, saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { billsOfDays } from '../books/bills'
import { fieldOf } from '../reports/trade/billFacts'
import { roomStays } from '../rooms/stays'
import { billTheRest, bringBilled, closeOrder, isBilled } from './closeOrder'
import { dishes, dishesOf, orders, type Order } from './orders'

const DAYS_SHOWN = 30
const DAY_MS = 86_400_000

type Quantities = Readonly<Record<string, string>>

const more = (one: string | undefined, other: string): string =>
  one !== undefined && qtyMillis(one) >= qtyMillis(other) ? one : other

/**
 * Two tills have billed one table while neither heard of the other. Both bills are on paper, and only people know
 * which of them was paid; what either of them holds is billed, and waits for no third.
 */
export function billAgain(
  shop: Shop,
  before: Saved<Order>,
  again: Quantities,
  billedAgainAt: string,
): void {
  const billedDishes = { ...before.billedDishes }
  for (const [id, quantity] of Object.entries(again)) {
    const billed = more(billedDishes[id], quantity)
    billedDishes[id] = billed
    const dish = dishes(shop).find(id)
    if (!dish) continue
    if (dish.orderId !== before.id) {
      const standsAt = orders(shop).get(dish.orderId)
      if (dish.status === 'VOID' || isBilled(standsAt, id)) continue
      // The table went on eating: what came since stays there, while the dish itself goes to its bill.
      billTheRest(shop, { ...standsAt, billedDishes }, dish, dish.quantity)
    }
    dishes(shop).change(id, { quantity: billed })
  }
  const order = orders(shop).change(before.id, { billedDishes, billedAgainAt })
  bringBilled(shop, order)
  const next = orders(shop).find(order.continuedAs ?? '')
  if (next?.status === 'OPEN' && dishesOf(shop, next.id).length === 0) {
    closeOrder(shop, next.id, { status: 'CANCELLED', mergedIntoId: null })
  }
}

/** The orders that have a dish of this one on their bills, itself among them. */
const sharing = (shop: Shop, { id, billedDishes }: Saved<Order>): Saved<Order>[] => {
  const homes = Object.keys(billedDishes ?? {}).flatMap(
    (dishId) => dishes(shop).find(dishId)?.orderId ?? [],
  )
  return [...new Set([id, ...homes])].map((orderId) => orders(shop).get(orderId))
}

/** One till has joined two tables and billed them, the other one of them alone. */
export function noteBilledElsewhere(shop: Shop, id: string): void {
  const order = orders(shop).get(id)
  if (sharing(shop, order).length === 1) return
  orders(shop).change(id, { billedAgainAt: order.billedAt ?? order.openedAt })
}

const sum = (quantities: readonly string[]): number =>
  quantities.reduce((all, quantity) => all + qtyMillis(quantity), 0)

/** The papers that a table was billed on, where they hold more than was eaten there. */
function papersOf(shop: Shop, order: Saved<Order>): BilledTwice | null {
  const { id: orderId, tableId, tokenNumber, deviceTag = null, orderType } = order
  const { billedAgainAt, chargedToStayId } = order
  const all = sharing(shop, order)
  const days = [billedAgainAt, ...all.map(({ billedAt }) => billedAt)]
    .flatMap((at) => (at ? indiaDay(at) : []))
    .sort()
  const bills = billsOfDays(shop, { from: days[0] ?? '', to: days.at(-1) ?? '' })
    .filter((bill) => all.some(({ id }) => id === fieldOf(bill, 'tableOrderId')))
    .filter(({ creditedPaise, totalPaise }) => creditedPaise < totalPaise)
    .toArray()
  const eaten = sum(Object.values(Object.assign({}, ...all.map((one) => one.billedDishes))))
  const stay = roomStays(shop).find(chargedToStayId ?? '')
  const billed = sum(bills.flatMap(({ lines }) => lines.map(({ quantity }) => quantity)))
  if (stay ? billed === 0 : billed <= eaten) return null
  const numbers = bills.map(({ invoiceNumber }) => invoiceNumber ?? '—')
  return {
    orderId,
    tableId,
    tokenNumber,
    deviceTag,
    orderType,
    papers: [...numbers, ...(stay ? [stay.number] : [])],
    billIds: bills.map(({ id }) => id),
    at: billedAgainAt ?? order.openedAt,
  }
}

/** Tables that have one bill too many, until it is cancelled. */
export const billedTwice = (shop: Shop): BilledTwice[] =>
  shop
    .rows<RecordRow>(
      `SELECT * FROM records WHERE business_id = :business AND kind = 'restaurantOrder'
         AND json_extract(data, '$.billedAgainAt') > :since ORDER BY rowid`,
      { since: new Date(shop.db.now() - DAYS_SHOWN * DAY_MS).toISOString() },
    )
    .flatMap((row) => papersOf(shop, saved<Order>(row)) ?? [])
