/*
 * Gathers what this phone has changed of its orders, tickets and dishes into one request body.
 * Pending rows are read first, then those are held back that the server could not place yet: rows
 * of an order it has not heard of, dishes of a new ticket that stays behind, new dishes whose item
 * has no server id. Each row left gives its id and just its unsent columns, under the server's
 * names. Beside the body goes told, the unsent marks as they were at this moment, which
 * pushRestaurant later compares to see what changed meanwhile.
 */
import { eq, oneOf } from '#/store/clauses'
import { products, restItems, restKots, restOrders } from '#/store/database'
import type { RestItem, RestKot, RestOrder } from '#/store/records/restaurant'
import { SYNC_PENDING } from '#/store/schema'
import { orderExtras, type RestOrderExtras } from '../orders/extras'
import { isNewToServer, readUnsent, type Unsent } from '../orders/stamp'
import { isAppSource } from '../rules/deliveryApps'

type Sent = Record<string, unknown>

/** Only what this phone has set of each row: the server keeps the rest. */
export interface RestaurantSyncBody {
  orders: Sent[]
  kots: Sent[]
  items: Sent[]
}

export interface RowsToSend {
  body: RestaurantSyncBody
  /** What of each row goes along, by its id. */
  told: Record<string, Unsent>
  /** When the first of them was changed: whoever could bill a table then has billed it. */
  since: number
}

/**
 * The most rows of each kind in one request. Of 250 pending orders 200 go now; the other 50 stay
 * pending, and pushRestaurant asks for another pass once the server has answered for some.
 */
const MOST_ORDERS = 200
const MOST_KOTS = 200
const MOST_DISHES = 500

const isoTime = (ms: number | null): string | null =>
  ms === null ? null : new Date(ms).toISOString()

/**
 * Keyed by stored column name, since that is what unsent is keyed by. A column missing from these
 * tables is never sent, even when it is marked unsent.
 */
type Fields<Row> = Readonly<Record<string, readonly [name: string, value: (row: Row) => unknown]>>

/** Columns that the server is told, and what it calls them. */
const ORDER: Fields<RestOrder> = {
  order_type: ['orderType', (row) => row.orderType],
  table_id: ['tableId', (row) => row.tableId],
  token_number: ['tokenNumber', (row) => row.tokenNumber],
  device_tag: ['deviceTag', (row) => row.deviceTag],
  status: ['status', (row) => row.status],
  guests: ['guests', (row) => row.guests],
  customer_name: ['customerName', (row) => row.customerName],
  customer_phone: ['customerPhone', (row) => row.customerPhone],
  delivery_address: ['deliveryAddress', (row) => row.deliveryAddress],
  service_charge_bps: ['serviceChargeBps', (row) => row.serviceChargeBps],
  discount_bps: ['discountBps', (row) => row.discountBps],
  discount_paise: ['discountPaise', (row) => row.discountPaise],
  opened_at: ['openedAt', (row) => isoTime(row.openedAt)],
  billed_at: ['billedAt', (row) => isoTime(row.billedAt)],
  billed_dishes: ['billedDishes', (row) => row.billedDishes],
  merged_into_id: ['mergedIntoId', (row) => row.mergedIntoId],
}

/**
 * Fewer than are pulled: stayId and agreed come from the server and are not told back.
 */
const EXTRAS = {
  ref: 'aggregatorOrderRef',
  flag: 'guestFlag',
  person: 'deliveryPerson',
  reason: 'discountReason',
  leave: 'discountLeave',
} as const satisfies Partial<Record<keyof RestOrderExtras, string>>

const KOT: Fields<RestKot> = {
  order_id: ['orderId', (row) => row.orderId],
  kot_number: ['kotNumber', (row) => row.kotNumber],
  device_tag: ['deviceTag', (row) => row.deviceTag],
  station_id: ['stationId', (row) => row.stationId],
  status: ['status', (row) => row.status],
  created_at: ['createdAt', (row) => isoTime(row.createdAt)],
}

/**
 * The product is not listed, because it needs the server's id; rowsToSend adds it for new dishes.
 */
const DISH: Fields<RestItem> = {
  order_id: ['orderId', (row) => row.orderId],
  qty: ['quantity', (row) => row.qty],
  unit_price_paise: ['unitPricePaise', (row) => row.unitPricePaise],
  note: ['note', (row) => row.note],
  comes_on: ['comesOn', (row) => row.comesOn],
  status: ['status', (row) => row.status],
  kot_id: ['kotId', (row) => row.kotId],
  station_id: ['stationId', (row) => row.stationId],
  void_reason: ['voidReason', (row) => row.voidReason],
  created_at: ['createdAt', (row) => isoTime(row.createdAt)],
}

/**
 * The marks only say which columns go; the values are read from the row as it is now. With only
 * qty marked, a dish gives { id, quantity }.
 */
function changed<Row extends { id: string; raw: { unsent: string | null } }>(
  row: Row,
  fields: Fields<Row>,
): Sent {
  const unsent = readUnsent(row.raw.unsent)
  const given = Object.entries(fields).flatMap(([column, [name, value]]) =>
    column in unsent ? [[name, value(row)] as const] : [],
  )
  return { id: row.id, ...Object.fromEntries(given) }
}

function orderBody(order: RestOrder, extras: RestOrderExtras | undefined): Sent {
  const unsent = readUnsent(order.raw.unsent)
  // An extra that was emptied goes as '', so that the server empties it too.
  const beside = Object.entries(EXTRAS).flatMap(([key, name]) =>
    key in unsent ? [[name, extras?.[key as keyof typeof EXTRAS] ?? ''] as const] : [],
  )
  return {
    ...('source' in unsent && isAppSource(order.source) && { source: order.source }),
    ...changed(order, ORDER),
    ...Object.fromEntries(beside),
  }
}

/** Inside a write block. Null when there is nothing to tell. */
export async function rowsToSend(
  kv: Parameters<typeof orderExtras>[0],
): Promise<RowsToSend | null> {
  const pending = eq('sync_status', SYNC_PENDING)
  const [allOrders, allKots, allDishes, extras] = await Promise.all([
    restOrders.query(pending).fetch(),
    restKots.query(pending).fetch(),
    restItems.query(pending).fetch(),
    orderExtras(kv),
  ])
  if (allOrders.length + allKots.length + allDishes.length === 0) return null

  // Orders are picked first, because the tickets and dishes that may go depend on which orders do.
  const orders = allOrders.slice(0, MOST_ORDERS)
  const going = new Set(orders.map(({ id }) => id))
  const namedIds = [...allKots, ...allDishes].map(({ orderId }) => orderId)
  // Looked up by id and not among the pending ones, as a changed dish may belong to an order that
  // has nothing to send itself.
  const named = await restOrders.query(oneOf('id', [...new Set(namedIds)])).fetch()
  // What belongs to an order that the server has not heard of, and does not hear of now, would be refused.
  const unknown = new Set(
    named.flatMap(({ id, raw }) => (isNewToServer(raw) && !going.has(id) ? id : [])),
  )
  const isKnown = ({ orderId }: { orderId: string }) => !unknown.has(orderId)
  // Filtered before it is cut, so that tickets held back take no places from those that can go.
  const kots = allKots.filter(isKnown).slice(0, MOST_KOTS)

  const productIds = [...new Set(allDishes.map(({ productId }) => productId))]
  const items = await products.query(oneOf('id', productIds)).fetch()
  const serverIds = new Map(items.map(({ id, serverId }) => [id, serverId]))
  // If a new ticket falls outside the 200, its dishes wait with it, as they would name a ticket
  // the server does not have. A changed ticket that it already knows holds nothing back.
  const waitingKots = new Set(
    allKots.flatMap(({ id, raw }) =>
      isNewToServer(raw) && !kots.some((kot) => kot.id === id) ? id : [],
    ),
  )
  const dishes = allDishes
    .filter((dish) => isKnown(dish) && !waitingKots.has(dish.kotId ?? ''))
    // One whose item was made here goes once the server has that.
    .filter(({ productId, raw }) => serverIds.get(productId) || !isNewToServer(raw))
    .slice(0, MOST_DISHES)
  const rows = [...orders, ...kots, ...dishes]
  const told = rows.map(({ id, raw }) => [id, readUnsent(raw.unsent)])
  // Rows can be pending and still all be held back, such as a lone new dish whose item has no
  // server id. Null then stops an empty request from being sent.
  if (told.length === 0) return null
  return {
    body: {
      orders: orders.map((order) => orderBody(order, extras[order.id])),
      kots: kots.map((kot) => changed(kot, KOT)),
      items: dishes.map((dish) => ({
        ...changed(dish, DISH),
        ...(isNewToServer(dish.raw) && { productId: serverIds.get(dish.productId) }),
      })),
    },
    told: Object.fromEntries(told),
    since: Math.min(...rows.map(({ raw }) => raw.updated_at)),
  }
}
