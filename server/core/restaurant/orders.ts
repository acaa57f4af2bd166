import type { ItemStatus, OrderStatus, OrderType } from '#/desks/restaurant/rules/statuses'
import { saved, type RecordRow, type Records, type Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'

/** A table, a token or an app's order while guests eat, and what became of it. */
export interface Order {
  orderType: OrderType
  tableId: string | null
  tokenNumber: number | null
  /** Of the phone that gave the token. */
  deviceTag?: string | null
  status: OrderStatus
  guests: number | null
  customerName: string | null
  customerPhone: string | null
  deliveryAddress: string | null
  serviceChargeBps: number
  discountBps: number
  discountPaise: number
  discountReason: string | null
  /** The part of the menu's prices that the owner or an admin has agreed to take off. */
  discountAgreedBps?: number
  /** What a manager has let through at a till, as `readLeave` reads it. */
  discountLeave?: string
  /** STAFF, or the delivery app that brought it. */
  source: string
  aggregatorOrderRef: string | null
  guestFlag: string | null
  deliveryPerson: string | null
  openedAt: string
  /** The waiter. */
  openedBy: string | null
  billPrintedAt: string | null
  billedAt: string | null
  /** When another till, which had not heard of that, has billed it once more. */
  billedAgainAt?: string
  mergedIntoId: string | null
  chargedToStayId: string | null
  /** Kept for the staff: it is on no bill. */
  tipPaise?: number
  /** How much of each dish is on its bills, by the dish's id. */
  billedDishes: Record<string, string> | null
  /** Where the dishes went that reached this order after it was closed. */
  continuedAs: string | null
}

export interface Dish {
  orderId: string
  productId: string
  name: string
  quantity: string
  unitPricePaise: number
  note: string | null
  /** The dish that an add-on belongs to. */
  comesOn?: string | null
  status: ItemStatus
  kotId: string | null
  stationId: string | null
  /** STAFF, or QR for what a guest ordered from the table's code. */
  source: string
  voidReason: string | null
  orderedAt: string
  sentAt: string | null
  readyAt: string | null
  voidedAt: string | null
}

export interface Ticket {
  orderId: string
  kotNumber: number
  /** Of the phone that made it. */
  deviceTag?: string | null
  stationId: string | null
  status: 'OPEN' | 'READY'
  madeAt: string
  readyAt: string | null
}

export const orders = (shop: Shop): Records<Order> =>
  shop.records<Order>('restaurantOrder', 'Order')
export const dishes = (shop: Shop): Records<Dish> => shop.records<Dish>('restaurantDish', 'Dish')
export const tickets = (shop: Shop): Records<Ticket> =>
  shop.records<Ticket>('restaurantTicket', 'Kitchen ticket')

const index = (kind: string, field: string): string => `
  CREATE INDEX IF NOT EXISTS ${kind}_by_${field} ON records (business_id, json_extract(data, '$.${field}'))
    WHERE kind = '${kind}';
`

/** A year has a hundred thousand dishes, and each order asks for its own. */
export const ORDER_INDEXES =
  index('restaurantDish', 'orderId') +
  index('restaurantDish', 'kotId') +
  index('restaurantTicket', 'orderId') +
  index('restaurantOrder', 'status') +
  index('restaurantOrder', 'billedAgainAt')

// The kind stands in the SQL: SQLite takes an index of one kind for nothing else.
export const dishesOf = (shop: Shop, orderId: string): Saved<Dish>[] =>
  shop
    .rows<RecordRow>(
      `SELECT * FROM records WHERE business_id = :business AND kind = 'restaurantDish'
         AND json_extract(data, '$.orderId') = :orderId ORDER BY rowid`,
      { orderId },
    )
    .map((row) => saved<Dish>(row))

export const dishesOnTicket = (shop: Shop, kotId: string): Saved<Dish>[] =>
  shop
    .rows<RecordRow>(
      `SELECT * FROM records WHERE business_id = :business AND kind = 'restaurantDish'
         AND json_extract(data, '$.kotId') = :kotId ORDER BY rowid`,
      { kotId },
    )
    .map((row) => saved<Dish>(row))

export const ticketsOf = (shop: Shop, orderId: string): Saved<Ticket>[] =>
  shop
    .rows<RecordRow>(
      `SELECT * FROM records WHERE business_id = :business AND kind = 'restaurantTicket'
         AND json_extract(data, '$.orderId') = :orderId ORDER BY rowid`,
      { orderId },
    )
    .map((row) => saved<Ticket>(row))

/** Every order that guests still sit at, or wait for. */
export const openOrders = (shop: Shop): Saved<Order>[] =>
  shop
    .rows<RecordRow>(
      `SELECT * FROM records WHERE business_id = :business AND kind = 'restaurantOrder'
         AND json_extract(data, '$.status') IN ('OPEN', 'BILL_PRINTED') ORDER BY rowid`,
    )
    .map((row) => saved<Order>(row))

/** An order as the phones keep it. */
export function sentOrder(shop: Shop, order: Saved<Order>) {
  return {
    ...order,
    items: dishesOf(shop, order.id).map((dish) => ({ ...dish, createdAt: dish.orderedAt })),
    kots: ticketsOf(shop, order.id).map((ticket) => ({ ...ticket, createdAt: ticket.madeAt })),
  }
}

/** Phones hear of a dish or a ticket with its order. */
export const tellPhones = (shop: Shop, orderIds: Iterable<string>): void => {
  for (const id of new Set(orderIds)) if (orders(shop).find(id)) orders(shop).change(id, {})
}
