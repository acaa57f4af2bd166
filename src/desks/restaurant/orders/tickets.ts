import { startOfDay } from '#/billing/indiaDay'
import { trk } from '#/i18n/tr'
import { atLeast, below, eq, notEq, oneOf, or, sortBy } from '#/store/clauses'
import { database, restItems, restKots, restOrders } from '#/store/database'
import { deviceTag } from '#/store/device/offlineLine'
import type { RestItem, RestKot, RestOrder } from '#/store/records/restaurant'
import { besideTheirDishes } from '../rules/addOns'
import { dishesToSend } from '../rules/courses'
import { nextDailyNumber } from '../rules/dailyNumbers'
import { kotDelta } from '../rules/kitchen'
import { shopDay } from '../rules/shopClock'
import { OPEN_STATUSES } from '../rules/statuses'
import { readCourseMarks } from './courseMarks'
import { newRow, stamp } from './stamp'

/** A ticket that has just been made, with what is on it: it is printed at its station. */
export interface SentKot {
  kot: RestKot
  stationId: string | null
  items: RestItem[]
}

type Order = Pick<RestOrder, 'id'>

const dishesOf = ({ id }: Order): Promise<RestItem[]> => restItems.query(eq('order_id', id)).fetch()

/** Inside a write block: one ticket for each station, numbered on from the day's last one that this phone knows. */
async function send(
  order: Order,
  dishes: readonly RestItem[],
  now: number,
  tag: string | null,
): Promise<SentKot[]> {
  const groups = kotDelta(
    besideTheirDishes(dishes).map((item) => ({
      item,
      status: item.status,
      stationId: item.stationId,
    })),
  )
  if (groups.length === 0) return []
  // Sorted by it, SQLite reads no ticket of another day.
  const todays = await restKots
    .query(atLeast('created_at', startOfDay(shopDay(now))), sortBy('created_at'))
    .fetch()
  const taken = todays.map(({ kotNumber, createdAt }) => ({ n: kotNumber, at: createdAt }))
  const first = nextDailyNumber(taken, now)
  const sent = groups.map(({ stationId, items }, at) => {
    const values = {
      order_id: order.id,
      kot_number: first + at,
      device_tag: tag,
      station_id: stationId,
      status: 'OPEN',
    }
    const kot = restKots.create(newRow(values, now))
    for (const dish of items) stamp(dish, { status: 'SENT', kot_id: kot.id, sent_at: now }, now)
    return { kot, stationId, items }
  })
  stamp(await restOrders.find(order.id), {}, now)
  return sent
}

/** @param ids only these dishes; without them all that have not gone yet */
export async function sendKot(order: Order, ids?: ReadonlySet<string>): Promise<SentKot[]> {
  const tag = await deviceTag()
  return database.write(async () => {
    const dishes = await dishesOf(order)
    return send(order, ids ? dishes.filter(({ id }) => ids.has(id)) : dishes, Date.now(), tag)
  })
}

/** Takes in what the guests have ordered by themselves, and sends it with whatever else is not held back. */
export async function acceptGuestOrder(order: Order): Promise<SentKot[]> {
  const tag = await deviceTag()
  return database.write(async ({ kv }) => {
    const now = Date.now()
    const dishes = await dishesOf(order)
    const waiting = dishes.filter(({ status }) => status === 'PENDING')
    for (const dish of waiting) stamp(dish, { status: 'NEW' }, now)
    const own = await restOrders.find(order.id)
    // The bill on the table lacks them, and its guests ask for another one.
    if (waiting.length > 0 && own.status === 'BILL_PRINTED') stamp(own, { status: 'OPEN' }, now)
    return send(order, dishesToSend(dishes, await readCourseMarks(kv)), now, tag)
  })
}

const DECLINED = trk('Guest order declined')

export const declineGuestOrder = (order: Order, reason: string): Promise<void> =>
  database.write(async () => {
    const now = Date.now()
    for (const dish of await dishesOf(order)) {
      if (dish.status !== 'PENDING') continue
      stamp(dish, { status: 'VOID', void_reason: reason.trim() || DECLINED, voided_at: now }, now)
    }
  })

/** Those made from then on, the oldest first. */
export const openTickets = (from: number) =>
  restKots.query(
    // SQLite would look up an "OPEN" by itself, and go through a year of them.
    notEq('status', 'READY'),
    atLeast('created_at', from),
    sortBy('created_at'),
  )

/** Orders from before then whose tickets may still wait. A billed table leaves its own open, which nobody cooks. */
export const oldOrdersToCook = (before: number) =>
  restOrders.query(
    below('created_at', before),
    or(oneOf('status', OPEN_STATUSES), notEq('order_type', 'DINE_IN')),
  )

export const oldTickets = (before: number, orderIds: readonly string[]) =>
  restKots.query(
    oneOf('order_id', orderIds),
    eq('status', 'OPEN'),
    below('created_at', before),
    sortBy('created_at'),
  )

export const markKotPrinted = ({ id }: Pick<RestKot, 'id'>): Promise<void> =>
  database.write(async () => (await restKots.find(id)).update({ printed_at: Date.now() }))

export const markKotReady = ({ id }: Pick<RestKot, 'id'>): Promise<void> =>
  database.write(async () => {
    const now = Date.now()
    for (const dish of await restItems.query(eq('kot_id', id)).fetch()) {
      if (dish.status === 'SENT') stamp(dish, { status: 'READY', ready_at: now }, now)
    }
    const ticket = await restKots.find(id)
    if (ticket.status !== 'READY') stamp(ticket, { status: 'READY', ready_at: now }, now)
  })
