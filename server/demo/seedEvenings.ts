/*
 * Plays a fixed list of past restaurant orders through the same steps as a live one. Each order is
 * opened, given its dishes, billed, paid in full by UPI and closed, with the clock time of the
 * example as its moment. The bill lines are collected while the dishes are taken, so both hold the
 * same items and prices. All bills go to one guest, without whom nothing is seeded.
 */
import { billHeader } from '#/desks/restaurant/rules/billHeader'
import { shopDay } from '#/desks/restaurant/rules/shopClock'
import type { OrderType } from '#/desks/restaurant/rules/statuses'
import { createDraft, issueBill } from '../core/bills/bills'
import { products } from '../core/items/items'
import { contacts } from '../core/parties/parties'
import { allocate } from '../core/payments/apply'
import { takePayment } from '../core/payments/take'
import { closeOrder } from '../core/restaurant/closeOrder'
import { tables } from '../core/restaurant/floorPlan'
import { dishesOf } from '../core/restaurant/orders'
import { takeDish } from '../core/restaurant/takeDish'
import { takeOrder } from '../core/restaurant/takeOrder'
import type { Shop } from '../frame/shop'

const DAY_MS = 86_400_000

/** Days ago, the time in the shop, how it was eaten, and how many of what. */
type Evening = readonly [number, string, OrderType, Readonly<Record<string, number>>]
const ORDERS: readonly Evening[] = [
  [3, '20:10', 'DINE_IN', { 'Gujarati thali 1 pc': 4, 'Sweet lassi glass': 4 }],
  [3, '20:45', 'TAKEAWAY', { 'Paneer butter masala bowl': 1, 'Butter roti 1 pc': 6 }],
  [2, '19:40', 'DINE_IN', { 'Paneer tikka plate': 2, 'Dal fry bowl': 1, 'Jeera rice plate': 2 }],
  [2, '21:15', 'DINE_IN', { 'Gujarati thali 1 pc': 2, 'Water bottle 1 L': 1 }],
  [
    1,
    '13:20',
    'DINE_IN',
    { 'Paneer butter masala bowl': 2, 'Butter roti 1 pc': 8, 'Masala papad 1 pc': 2 },
  ],
  [1, '20:30', 'DELIVERY', { 'Gujarati thali 1 pc': 3 }],
  [1, '21:05', 'DINE_IN', { 'Sweet lassi glass': 3, 'Veg manchurian plate': 2 }],
]

/** Three evenings, without which the owner's reports would be empty. */
export function seedEvenings(shop: Shop): void {
  const places = tables(shop).list()
  const guest = contacts(shop).first({ displayName: 'Kiran Patel' })
  if (!guest) return
  for (const [at, [daysAgo, clock, orderType, eaten]] of ORDERS.entries()) {
    // A fixed id by position, evening-1 for the first, which the dishes and the bill header below
    // refer to.
    const id = `evening-${at + 1}`
    const day = shopDay(shop.db.now() - daysAgo * DAY_MS)
    // The offset makes the time Indian whatever zone the server runs in: 20:10 becomes 14:40 UTC.
    const time = new Date(`${day}T${clock}:00+05:30`).toISOString()
    // Walks round the tables: with four of them, order 6 gets index 2. With no tables the index is
    // NaN, the table is undefined, and the order gets a token instead.
    const table = orderType === 'DINE_IN' ? places[at % places.length] : undefined
    const place = table ? { tableId: table.id, guests: 4 } : { tokenNumber: at }
    takeOrder(shop, { id, orderType, openedAt: time, ...place }, 'owner')
    const lines = Object.entries(eaten).flatMap(([name, count]) => {
      const item = products(shop).first({ name })
      // A dish that the shop does not stock is neither taken nor billed.
      if (!item) return []
      const { id: productId, sellingPricePaise: price, priceIncludesTax = null } = item
      const dish = { productId, quantity: String(count), unitPricePaise: price ?? 0 }
      takeDish(shop, { id: `${id}-${productId}`, orderId: id, status: 'READY', ...dish }, 'owner')
      return [{ ...dish, priceIncludesTax, ...(table && { tableService: true }) }]
    })
    const bill = createDraft(shop, {
      contactId: guest.id,
      invoiceDate: time,
      tradeFields: billHeader(
        { id, orderType, guests: table ? 4 : null, discountBps: 0, discountPaise: 0 },
        table?.name,
        [],
      ),
      lines,
    })
    const { totalPaise: amountPaise } = issueBill(shop, bill.id)
    const money = { source: 'UPI', amountPaise, contactId: guest.id, receivedAt: time } as const
    allocate(shop, takePayment(shop, money).id, [{ invoiceId: bill.id, amountPaise }])
    // Reads the dishes back from the order, so it must come after they are taken; each dish id is
    // mapped to its full quantity.
    closeOrder(shop, id, {
      status: 'BILLED',
      billedAt: time,
      billedDishes: Object.fromEntries(dishesOf(shop, id).map((dish) => [dish.id, dish.quantity])),
    })
  }
}
