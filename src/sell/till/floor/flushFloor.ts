import { getCount } from '#/masters/stock/client'
import { readCounts } from '#/masters/stock/countFile'
import { linesToSend } from '#/masters/stock/rules/countSheets'
import { forgetCount, syncCount } from '#/masters/stock/syncCount'
import { tr } from '#/i18n/tr'
import { ApiError, codeOf } from '#/net/errors'
import { bookedBefore } from '#/net/refusals'
import { idempotencyKey } from '#/net/requestHeaders'
import { listDevices } from '#/store/device/client'
import type { Product } from '#/store/records/Product'
import { isLeftWaiting, isRefusal } from '#/store/sync/failures'
import { findLocalCustomer, findLocalProduct } from '#/sell/bill/localFinders'
import { addLabels, type CounterSession, holdBill, listPosShifts } from '../client'
import { heldBody, type HeldBillBody, type QueuedBasket } from '../rules/baskets'
import { ownPriceOf } from '../rules/cart'
import { afterLabelSend, labelLines } from '../rules/labels'
import { counterShift } from '../rules/openShifts'
import { counterLabelOf, type Seat } from '../rules/seats'
import { readHeldCarts, takeHeldHere } from '../held/heldFile'
import { changeFloor, readFloor } from './floorFile'
import { floorChanged } from './floorSignal'

/** However often it is sent, the server will not take it. */
const isFinal = (error: unknown): error is ApiError => isRefusal(error) || isLeftWaiting(error)

async function itemsOf(
  lines: readonly { productId: string }[],
): Promise<ReadonlyMap<string, Product>> {
  const items = new Map<string, Product>()
  for (const id of new Set(lines.map(({ productId }) => productId))) {
    const item = await findLocalProduct(id)
    if (item) items.set(id, item)
  }
  return items
}

async function sendLabels(shop: string): Promise<void> {
  const { labels } = await readFloor(shop)
  const items = await itemsOf(labels)
  const lines = labelLines(labels, (id) => items.get(id)?.serverId)
  if (lines.length === 0) return
  const { skipped } = await addLabels(lines)
  const sent = lines.map(({ clientId }) => clientId)
  await changeFloor(shop, (queue) => ({
    ...queue,
    labels: afterLabelSend(queue.labels, sent, skipped),
  }))
}

/** Null while the basket has to wait for its customer or an item to reach the server. */
async function bodyOf(basket: QueuedBasket, sessionId: string) {
  const customer = basket.customerId ? await findLocalCustomer(basket.customerId) : null
  if (customer && !customer.serverId) return null
  const items = await itemsOf(basket.lines)
  return heldBody(basket, sessionId, (id) => items.get(id), customer?.serverId)
}

/** The shift of the phone's counter, which may have been given another name since this phone started. */
async function shiftFor({ counterId, counterLabel }: Seat): Promise<CounterSession | null> {
  const shifts = await listPosShifts()
  const devices = await listDevices().catch(() => [])
  const till = devices.find(({ id }) => id === counterId)
  return counterShift(shifts, (till && counterLabelOf(till)) ?? counterLabel, till?.deviceId)
}

/** Null once the counter has the basket, or why the server will not take it. */
async function heldAs(id: string, body: HeldBillBody): Promise<string | null> {
  try {
    await holdBill(body, { headers: idempotencyKey(`held:${id}`) })
    return null
  } catch (failure) {
    // Its answer was lost, and the till has begun another shift since: the basket has moved there by itself.
    if (bookedBefore(failure)) return null
    // Closed a moment ago: it goes to the next one.
    const isClosed = failure instanceof ApiError && codeOf(failure.details) === 'SHIFT_CLOSED'
    if (isClosed || !isFinal(failure)) throw failure
    return failure.message
  }
}

/** What was held here while the phone was a till of its own: it makes no bills any more, and its till does. */
async function queueHeld(shop: string): Promise<void> {
  for (const { id, heldAt, customer, totalPaise, form } of await readHeldCarts()) {
    // Its bill is written already, on this phone.
    if (form.cart) continue
    const basket: QueuedBasket = {
      id,
      at: heldAt,
      // Without a customer it was held under its sender's name.
      label: (!form.customerId && customer) || tr('From the floor phone'),
      customerId: form.customerId,
      customerName: form.customerId ? customer : '',
      ...(totalPaise === undefined ? {} : { totalPaise }),
      lines: form.lines.map((line) => ({
        productId: line.productId,
        qty: line.qty,
        ...ownPriceOf(line),
      })),
    }
    const isKept = await changeFloor(shop, (queue) => ({
      ...queue,
      baskets: [...queue.baskets.filter((one) => one.id !== id), basket],
    }))
    if (isKept) await takeHeldHere(id)
  }
}

async function sendBaskets(shop: string, seat: Seat): Promise<void> {
  if (seat.kind !== 'companion') return
  await queueHeld(shop)
  const waiting = (await readFloor(shop)).baskets.filter(({ error }) => !error)
  if (waiting.length === 0) return
  const shift = await shiftFor(seat)
  if (!shift) return
  for (const basket of waiting) {
    const body = await bodyOf(basket, shift.id)
    if (!body) continue
    const error = await heldAs(basket.id, body)
    await changeFloor(shop, (queue) => ({
      ...queue,
      baskets: queue.baskets.flatMap((one) => {
        if (one.id !== basket.id) return one
        return error === null ? [] : { ...one, error }
      }),
    }))
  }
}

/** Whether nothing can be counted into a stock count any more. */
async function isCountOver(id: string): Promise<boolean> {
  try {
    return (await getCount(id)).count.status !== 'OPEN'
  } catch (error) {
    return error instanceof ApiError && (error.status === 404 || error.status === 410)
  }
}

async function sendCounts(): Promise<void> {
  const { pending, at } = await readCounts()
  for (const [id, typed] of Object.entries(pending)) {
    if (linesToSend(typed, at[id]).length === 0) continue
    try {
      await syncCount(id)
    } catch (error) {
      if (!isFinal(error)) throw error
      // What somebody counted by hand is given up only when there is no count left to put it in.
      if (await isCountOver(id)) await forgetCount(id)
    }
  }
}

async function run(shop: string, seat: Seat): Promise<void> {
  for (const step of [() => sendLabels(shop), () => sendBaskets(shop, seat), sendCounts]) {
    try {
      await step()
    } catch {
      // It waits on the phone for the next run.
    }
  }
}

let running: Promise<void> | null = null
/** Asked for while a run was under way, which may have passed over what was queued meanwhile. */
let isOwed = false

async function runAll(shop: string, seat: Seat): Promise<void> {
  do {
    isOwed = false
    await run(shop, seat)
  } while (isOwed)
  running = null
  floorChanged()
}

/** Sends what waits on this phone: labels, baskets for the counter, and counted stock. */
export function flushFloor(shop: string, seat: Seat): Promise<void> {
  if (running) isOwed = true
  else running = runAll(shop, seat)
  return running
}
