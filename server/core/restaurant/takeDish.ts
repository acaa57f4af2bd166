import { addOnQty } from '#/desks/restaurant/rules/addOns'
import { adjustedPricePaise } from '#/desks/restaurant/rules/priceRules'
import { millisToQty, qtyMillis } from '#/desks/restaurant/rules/quantities'
import { mergeItemStatus } from '#/desks/restaurant/rules/statuses'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { type Product, products } from '../items/items'
import { billTheRest, homeOf, isBilled } from './closeOrder'
import { tables } from './floorPlan'
import { floorSettings } from './floorSettings'
import { dishes, dishesOf, orders, tickets, type Dish, type Order } from './orders'
import type { DishRow, TicketRow } from './syncInput'
import { mayBill } from './takeOrder'

const timeOf = (shop: Shop, said?: string): string => {
  const now = shop.db.now()
  return new Date(Math.min(Date.parse(said ?? '') || now, now)).toISOString()
}

export function takeTicket(shop: Shop, { id, ...row }: TicketRow): boolean {
  const kept = tickets(shop).find(id)
  if (!kept) {
    const { orderId, kotNumber } = row
    if (!kotNumber || !orders(shop).find(orderId ?? '')) {
      return refuse(404, 'NOT_FOUND', 'Order not found')
    }
    const status = row.status ?? 'OPEN'
    tickets(shop).add(
      {
        orderId: orderId ?? '',
        kotNumber,
        deviceTag: row.deviceTag ?? null,
        stationId: row.stationId ?? null,
        status,
        madeAt: timeOf(shop, row.createdAt),
        readyAt: status === 'READY' ? timeOf(shop) : null,
      },
      id,
    )
    return true
  }
  // Its table follows its dishes; all that a phone says of a ticket is that it is cooked.
  if (row.status !== 'READY' || kept.status === 'READY') return row.orderId !== undefined
  tickets(shop).change(id, { status: 'READY', readyAt: timeOf(shop) })
  return true
}

/** What the menu says at the order's table, at the hour when the dish was taken. */
function menuPrice(shop: Shop, product: Product, order: Order, orderedAt: string): number {
  const areaId = order.tableId && tables(shop).find(order.tableId)?.areaId
  const { priceRules } = floorSettings(shop)
  const at = Date.parse(orderedAt)
  return adjustedPricePaise(product.sellingPricePaise ?? 0, priceRules, areaId || null, at)
}

function addDish(shop: Shop, { id, ...row }: DishRow, role: string): Saved<Dish> {
  const named = orders(shop).find(row.orderId ?? '')
  if (!named || row.quantity === undefined || row.unitPricePaise === undefined) {
    return refuse(404, 'NOT_FOUND', 'Order not found')
  }
  const product = products(shop).find(row.productId ?? '')
  if (!product) return refuse(422, 'ITEM_GONE', 'This dish is no longer an item.')
  const dish = isBilled(named, id) ? null : dishes(shop).find(row.comesOn ?? '')
  // Another phone may have cancelled or moved the dish that it comes on, and not known of it.
  const order = isBilled(named, id)
    ? named
    : homeOf(shop, dish ? orders(shop).get(dish.orderId) : named)
  const { status = 'NEW', voidReason = null } = dish?.status === 'VOID' ? dish : row
  const orderedAt = timeOf(shop, row.createdAt)
  return dishes(shop).add(
    {
      orderId: order.id,
      productId: product.id,
      name: product.name,
      quantity: row.quantity,
      // A bill of one paisa is soon paid, and the guest's money is over.
      unitPricePaise: mayBill(shop, role)
        ? row.unitPricePaise
        : menuPrice(shop, product, order, orderedAt),
      note: row.note ?? null,
      comesOn: row.comesOn ?? null,
      status,
      kotId: row.kotId ?? null,
      stationId: row.stationId ?? null,
      source: 'STAFF',
      voidReason,
      orderedAt,
      ...timesOf(shop, status),
    },
    id,
  )
}

const timesOf = (shop: Shop, status: Dish['status']) => ({
  sentAt: status === 'SENT' || status === 'READY' ? timeOf(shop) : null,
  readyAt: status === 'READY' ? timeOf(shop) : null,
  voidedAt: status === 'VOID' ? timeOf(shop) : null,
})

/** On a bill it stays what it is there. It can still be cooked, and what is wanted beyond it is billed apart. */
function takeBilled(shop: Shop, kept: Saved<Dish>, row: DishRow): void {
  if (row.quantity !== undefined) {
    billTheRest(shop, orders(shop).get(kept.orderId), kept, row.quantity)
  }
  if (row.status !== 'READY' || kept.status !== 'SENT') return
  dishes(shop).change(kept.id, { status: 'READY', readyAt: timeOf(shop) })
}

export interface TakenDish {
  applied: boolean
  /** Whose phones have to hear of it. */
  orderIds: string[]
  /** Its ticket, and the one that it was also put on elsewhere: it is cooked once. */
  kotIds: string[]
}

export function takeDish(shop: Shop, row: DishRow, role: string): TakenDish {
  const kept = dishes(shop).find(row.id)
  if (!kept) {
    const added = addDish(shop, row, role)
    return {
      applied: true,
      orderIds: [added.orderId, row.orderId ?? added.orderId],
      kotIds: added.kotId ? [added.kotId] : [],
    }
  }
  const about = {
    orderIds: [kept.orderId, row.orderId ?? kept.orderId],
    kotIds: [kept.kotId, row.kotId].filter((id) => typeof id === 'string'),
  }
  const at = orders(shop).get(kept.orderId)
  if (isBilled(at, kept.id)) {
    takeBilled(shop, kept, row)
    return { ...about, applied: false }
  }
  const isSent = kept.status === 'SENT' || kept.status === 'READY'
  const lessMillis =
    isSent && row.status !== 'VOID' && row.quantity !== undefined
      ? qtyMillis(kept.quantity) - qtyMillis(row.quantity)
      : 0
  // Who only takes orders can take back what the kitchen has not got yet.
  const isBound = !mayBill(shop, role) && isSent
  const isForbidden = isBound && (row.status === 'VOID' || lessMillis > 0)
  if (kept.status === 'VOID' || isForbidden) return { ...about, applied: false }

  const addOns = addOnsWith(shop, kept, row)
  const { orderId, status = kept.status, quantity, note, stationId, voidReason } = row
  const target = orderId === undefined || isBound ? at : orders(shop).find(orderId)
  const home = homeOf(shop, target ?? at)
  const next = mergeItemStatus(kept.status, status)
  const isNow = (wanted: Dish['status']) => next === wanted && kept.status !== wanted
  if (lessMillis > 0) {
    // Ten beers that became one are nine cancelled ones: for the kitchen, and for the owner's report.
    dishes(shop).add({
      ...kept,
      orderId: home.id,
      quantity: millisToQty(lessMillis),
      status: 'VOID',
      voidReason: voidReason ?? null,
      voidedAt: timeOf(shop),
    })
  }
  dishes(shop).change(kept.id, {
    orderId: home.id,
    quantity,
    note,
    stationId,
    voidReason,
    status: next,
    // The first ticket is the one that is cooked by.
    kotId: kept.kotId ?? row.kotId,
    ...(isNow('SENT') && { sentAt: timeOf(shop) }),
    ...(isNow('READY') && { readyAt: timeOf(shop) }),
    ...(isNow('VOID') && { voidedAt: timeOf(shop) }),
  })
  const along = addOns.map((addOn) => takeDish(shop, addOn, role))
  return {
    orderIds: [...about.orderIds, home.id, ...along.flatMap(({ orderIds }) => orderIds)],
    kotIds: [...about.kotIds, ...along.flatMap(({ kotIds }) => kotIds)],
    applied: next === status,
  }
}

/** What comes on a dish goes with it, also where the phone that has changed the dish had not heard of it. */
function addOnsWith(shop: Shop, dish: Saved<Dish>, row: DishRow): DishRow[] {
  const { orderId, quantity, status, voidReason } = row
  if (orderId === undefined && quantity === undefined && status !== 'VOID') return []
  return dishesOf(shop, dish.orderId)
    .filter((one) => one.comesOn === dish.id && one.status !== 'VOID')
    .map((one) => ({
      id: one.id,
      orderId,
      ...(quantity && { quantity: addOnQty(one.quantity, dish.quantity, quantity) }),
      ...(status === 'VOID' && { status, voidReason }),
    }))
}
