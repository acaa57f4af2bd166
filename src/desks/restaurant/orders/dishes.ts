/*
 * Adds, changes, cancels, reduces and moves the dishes of an order in the phone's database. Each
 * action reads and stamps its rows inside one write block, and all but markDishReady pass through
 * openOne there, so a closed order throws before a row is touched. An add-on is a row of its own,
 * tied to its dish by comes_on, and it follows the dish's quantity, cancellation and move.
 * Whatever changes the amount owed also sets the order back to OPEN.
 */
import { tr, trf } from '#/i18n/tr'
import { eq } from '#/store/clauses'
import {
  database,
  itemCategories,
  products,
  restItems,
  restOrders,
  restStations,
  restTables,
} from '#/store/database'
import { claimThisDevice } from '#/store/device/claimThisDevice'
import type { Product } from '#/store/records/Product'
import type { RestItem, RestOrder } from '#/store/records/restaurant'
import { notDeleted } from '#/store/writes/bills'
import { trimmedOrNull } from '#/store/writes/values'
import { addOnQty } from '../rules/addOns'
import { finishedReason, isFinished } from '../rules/floorSettings'
import { stationFor } from '../rules/kitchen'
import { adjustedPricePaise } from '../rules/priceRules'
import { qtyMillis } from '../rules/quantities'
import { cachedFloor, finishedToday } from './floor'
import { liveOrders, openOne } from './liveOrders'
import { createOrder } from './openOrder'
import { newRow, stamp } from './stamp'
import { ticketsFollow } from './ticketsFollow'

export interface NewDish {
  product: Product
  qty: string
  note?: string | null
  /** It comes on the dish before it in the list. */
  isAddOn?: boolean
}

/** Where the kitchen makes it. */
async function stationOf({ categoryId }: Product): Promise<string | null> {
  const stations = await restStations.query(notDeleted).fetch()
  // A shop without stations gets null for every dish.
  if (stations.length === 0) return null
  const [category] = categoryId ? await itemCategories.query(eq('id', categoryId)).fetch() : []
  return stationFor(categoryId, category?.raw.parent_id ?? null, stations)
}

/** Nothing of a dish blocks the bill of the whole table. */
function checkQuantity(name: string, qty: string): void {
  if (qtyMillis(qty) === 0) throw new Error(trf('Invalid quantity for {0}', `"${name}"`))
}

/** A bill that was printed before no longer tells what is owed. */
const reopen = (order: RestOrder, at: number): void => stamp(order, { status: 'OPEN' }, at)

/** Inside a write block: what comes on a dish, and goes wherever it does. */
async function addOnsOf({ id, orderId }: RestItem): Promise<RestItem[]> {
  const there = await restItems.query(eq('order_id', orderId), eq('comes_on', id)).fetch()
  // An add-on cancelled on its own stays as it is: later changes to the dish pass it by.
  return there.filter(({ status }) => status !== 'VOID')
}

/** Adds a dish with what comes on it, or none of them: extra cheese alone is nothing to bill. */
export async function addDishes(
  { id }: Pick<RestOrder, 'id'>,
  dishes: readonly NewDish[],
): Promise<void> {
  await claimThisDevice()
  const floor = await cachedFloor()
  await database.write(async () => {
    // One time for the finished check, the prices and the rows, so dishes added together cannot
    // fall on two sides of a price rule's hour.
    const now = Date.now()
    const order = await openOne(id)
    const finished = finishedToday(floor, now)
    // A portion names its dish by the id that it has here.
    const here = await products.ownIds([...finished])
    // Holds the server's ids and this phone's ids together, so a product is caught by either.
    const out = new Set([...finished, ...here.values()])
    // The whole list is checked before the first row is created.
    for (const { product, qty } of dishes) {
      checkQuantity(product.name, qty)
      if (isFinished(out, product)) throw new Error(finishedReason(product.name))
    }
    const [table] = order.tableId ? await restTables.query(eq('id', order.tableId)).fetch() : []
    // With no floor kept on this phone there are no rules to apply.
    const rules = floor?.settings.priceRules ?? []
    // The last row that was not an add-on. For tikka, cheese, sauce, naan, with the middle two as
    // add-ons, both hang on the tikka, and then the naan takes its place.
    let dish: RestItem | null = null
    for (const { product, qty, note, isAddOn = false } of dishes) {
      // Whoever grills the tikka puts the cheese on it.
      const on: RestItem | null = isAddOn ? dish : null
      // The price is worked out here and stored with the row; changeDish and reduceDish do not
      // touch it.
      const values = {
        order_id: id,
        product_id: product.id,
        name: product.name,
        qty: qty.trim(),
        unit_price_paise: adjustedPricePaise(
          product.sellingPricePaise,
          rules,
          table?.areaId ?? null,
          now,
        ),
        note: trimmedOrNull(note),
        status: 'NEW',
        comes_on: on?.id ?? null,
        station_id: on ? on.stationId : await stationOf(product),
        source: 'STAFF',
      }
      const row = restItems.create(newRow(values, now))
      // An add-on at the head of the list has no dish before it, so it is stored as a dish itself.
      if (!on) dish = row
    }
    reopen(order, now)
  })
}

export const addDish = (
  order: Pick<RestOrder, 'id'>,
  product: Product,
  qty: string,
  note?: string | null,
): Promise<void> => addDishes(order, [{ product, qty, note: note ?? null }])

/** The dish as it is now, and its order, which is still open. */
async function openDish({ id }: Pick<RestItem, 'id'>): Promise<[RestItem, RestOrder]> {
  const dish = await restItems.find(id)
  return [dish, await openOne(dish.orderId)]
}

type Dish = Pick<RestItem, 'id'>

export const changeDish = (dish: Dish, qty: string, note?: string | null): Promise<void> =>
  database.write(async () => {
    // Read again inside the block, as the dish may have gone to the kitchen since the screen
    // showed it.
    const [now, order] = await openDish(dish)
    if (now.status !== 'NEW') {
      throw new Error(tr('Already sent to the kitchen — cancel it instead.'))
    }
    checkQuantity(now.name, qty)
    const at = Date.now()
    // A change of the note alone leaves a printed bill valid. The quantities are compared as text,
    // so going from 1 to 1.0 reopens the order.
    if (qty.trim() !== now.qty) reopen(order, at)
    // The add-ons come before the dish, because their new quantity is worked out from the dish's
    // old one.
    for (const addOn of await addOnsOf(now)) {
      stamp(addOn, { qty: addOnQty(addOn.qty, now.qty, qty.trim()) }, at)
    }
    stamp(now, { qty: qty.trim(), note: trimmedOrNull(note) }, at)
  })

/** Gives what was cancelled: the dish, and what comes on it. */
export const voidDish = (dish: Dish, reason: string): Promise<RestItem[]> =>
  database.write(async () => {
    if (!reason.trim()) throw new Error(tr('Say why this dish is cancelled.'))
    const at = Date.now()
    const [now, order] = await openDish(dish)
    // A second cancel changes nothing: the first reason and time stay, and the order is not
    // reopened.
    if (now.status === 'VOID') return []
    reopen(order, at)
    const gone = [now, ...(await addOnsOf(now))]
    for (const one of gone) {
      stamp(one, { status: 'VOID', void_reason: reason.trim(), voided_at: at }, at)
    }
    // Dishes that never got a ticket have no kotId and drop out. A dish and its add-on on one
    // ticket pass its id twice.
    await ticketsFollow(
      gone.flatMap(({ kotId }) => kotId ?? []),
      at,
    )
    return gone
  })

export const reduceDish = (dish: Dish, qty: string, reason: string): Promise<void> =>
  database.write(async () => {
    const [now, order] = await openDish(dish)
    // A NEW dish goes through changeDish, which asks for no reason.
    if (now.status !== 'SENT' && now.status !== 'READY') {
      throw new Error(tr('Only a dish already sent can be reduced.'))
    }
    if (!reason.trim()) throw new Error(tr('Say why the quantity is reduced'))
    const millis = qtyMillis(qty)
    // Compared as numbers, not as text: with 2 in the kitchen, both 2.0 and 3 are refused and 1.5
    // passes. Nothing at all is refused too, as that is a cancellation.
    if (millis === 0 || millis >= qtyMillis(now.qty)) {
      throw new Error(tr('Type a smaller quantity than the kitchen has.'))
    }
    const at = Date.now()
    reopen(order, at)
    for (const addOn of await addOnsOf(now)) {
      const less = addOnQty(addOn.qty, now.qty, qty.trim())
      // An add-on whose quantity comes out the same gets no reason written on it.
      if (less !== addOn.qty) stamp(addOn, { qty: less, void_reason: reason.trim() }, at)
    }
    stamp(now, { qty: qty.trim(), void_reason: reason.trim() }, at)
  })

/** To the order at that table, or a new one. */
export async function moveDish(dish: Dish, tableId: string): Promise<void> {
  // A new order may begin here, so the device is claimed before the write, as in addDishes.
  await claimThisDevice()
  await database.write(async (block) => {
    const at = Date.now()
    const [now, order] = await openDish(dish)
    const [there] = await restOrders.query(eq('table_id', tableId), liveOrders).fetch()
    // Created in this same block, so if the move fails the new order does not stay behind.
    const target = there ?? (await createOrder(block, { orderType: 'DINE_IN', tableId }, at))
    // The dish is already at that table, and neither order is stamped.
    if (target.id === now.orderId) return
    const moved = [now, ...(await addOnsOf(now))]
    for (const one of moved) stamp(one, { order_id: target.id }, at)
    // Both amounts change, so both bills have to be made again.
    for (const changed of [order, target]) reopen(changed, at)
    await ticketsFollow(
      moved.flatMap(({ kotId }) => kotId ?? []),
      at,
    )
  })
}

export const markDishReady = ({ id }: Dish): Promise<void> =>
  database.write(async () => {
    const dish = await restItems.find(id)
    const at = Date.now()
    // A NEW or cancelled dish is passed over without an error, and a second press keeps the first
    // ready_at.
    if (dish.status === 'SENT') stamp(dish, { status: 'READY', ready_at: at }, at)
  })
