/*
 * Takes the restaurant lists of a pulled page into the phone's tables and keeps what was changed
 * here but not yet sent. One write runs four steps with the same time: floor, orders, tickets,
 * dishes, the last two from lists nested in the orders. Each step looks up the known rows by id,
 * then updates or creates. Floor rows are overwritten as told, while the other three go through
 * news, which drops unsent columns and skips rows with nothing new. Orders also settle which
 * status wins, and keep their extras in the key-value store.
 */
import { eq, oneOf } from '#/store/clauses'
import {
  products,
  restAreas,
  restItems,
  restKots,
  restOrders,
  restStations,
  restTables,
} from '#/store/database'
import type { KeyValues } from '#/store/engine/Database'
import { recordsOf, textOf, type Pulled } from '#/store/fields/pulledValues'
import { SYNC_PENDING, SYNC_SYNCED } from '#/store/schema'
import { writePulled } from '#/store/sync/passShop'
import { keepExtras, orderExtras, type RestOrderExtras } from '../orders/extras'
import { readUnsent } from '../orders/stamp'
import { isOpen, mergeOrderStatus } from '../rules/statuses'
import {
  areaValues,
  dishValues,
  kotValues,
  orderValues,
  stationValues,
  tableValues,
} from './pulledRows'

type Changes = Readonly<Record<string, unknown>>

/**
 * What news needs of a stored record. Under raw the columns have their stored names, the same as
 * the keys of the pulled values and of unsent, so all three can be matched by name.
 */
interface Row {
  id: string
  raw: { unsent: string | null; sync_status: string }
}

const idsOf = (pulled: readonly Pulled[]): string[] => pulled.map(({ id }) => id)

const byId = <R extends { id: string }>(rows: readonly R[]): ReadonlyMap<string, R> =>
  new Map(rows.map((row) => [row.id, row]))

/**
 * The server's values for a row, without what this phone has changed since: that goes to the server first. Null
 * when they say nothing new, so that no screen is drawn again for them.
 */
function news<V extends object>(known: Row | undefined, values: V, now: number) {
  // A row that is not here yet has no raw: nothing is unsent, it does not count as known, and so
  // all its values come back. Null can only come for a row that exists.
  const { raw } = known ?? {}
  const before: Readonly<Record<string, unknown>> = raw ?? {}
  // What the server has refused is taken back.
  const unsent = raw?.sync_status === SYNC_PENDING ? readUnsent(raw.unsent) : {}
  // With guests unsent, a pulled { guests: 2, token_number: 7 } leaves only token_number: 7 to
  // compare and write.
  const told = Object.entries(values).filter(([name]) => !(name in unsent))
  // A row in any other state, such as one refused, is written even when its values are equal,
  // since that write also clears its error and its unsent columns.
  const isKnown = raw?.sync_status === SYNC_SYNCED || raw?.sync_status === SYNC_PENDING
  if (isKnown && told.every(([name, value]) => before[name] === value)) return null
  // Of the same columns as they came.
  const taken = Object.fromEntries(told) as Partial<V>
  // While a column is still unsent the sync columns stay as they are, so the row remains pending
  // and the next push finds it.
  const isSent = Object.keys(unsent).length === 0
  return {
    ...taken,
    ...(isSent && { unsent: null, sync_status: SYNC_SYNCED, sync_error: null }),
    updated_at: now,
  }
}

/**
 * No unsent columns are looked at here: the server's word on areas, tables and stations replaces
 * the phone's. A deletion is only a filled deleted_at on a row that stays.
 */
async function applyFloor(changes: Changes, now: number): Promise<void> {
  const at = { created_at: now, updated_at: now }
  const areas = recordsOf(changes['restaurantAreas'])
  const knownAreas = byId(await restAreas.query(oneOf('id', idsOf(areas))).fetch())
  for (const area of areas) {
    const values = { ...areaValues(area), ...at }
    const known = knownAreas.get(area.id)
    if (known) known.update(values)
    else restAreas.create({ ...values, id: area.id })
  }
  const tables = recordsOf(changes['restaurantTables'])
  const knownTables = byId(await restTables.query(oneOf('id', idsOf(tables))).fetch())
  for (const table of tables) {
    const values = { ...tableValues(table), ...at }
    const known = knownTables.get(table.id)
    if (known) known.update(values)
    else restTables.create({ ...values, id: table.id })
  }
  const stations = recordsOf(changes['restaurantStations'])
  const knownStations = byId(await restStations.query(oneOf('id', idsOf(stations))).fetch())
  for (const station of stations) {
    const values = { ...stationValues(station), ...at }
    const known = knownStations.get(station.id)
    if (known) known.update(values)
    else restStations.create({ ...values, id: station.id })
  }
}

/**
 * From the key an extra has on the phone to the field the server uses. The satisfies clause makes
 * the compiler ask for an entry here when RestOrderExtras gets another key.
 */
const EXTRAS = {
  ref: 'aggregatorOrderRef',
  stayId: 'chargedToStayId',
  flag: 'guestFlag',
  person: 'deliveryPerson',
  reason: 'discountReason',
  agreed: 'discountAgreedBps',
  leave: 'discountLeave',
} as const satisfies Record<keyof RestOrderExtras, string>

/** Also those that were emptied: an allergy that was typed for the wrong table would stay for ever. */
async function applyExtras(
  kv: KeyValues,
  pulled: readonly Pulled[],
  unsentOf: (id: string) => object,
): Promise<void> {
  const extras = await orderExtras(kv)
  const patch: Record<string, RestOrderExtras> = {}
  for (const order of pulled) {
    const before = extras[order.id] ?? {}
    const unsent = unsentOf(order.id)
    // Null text means the server said nothing usable, and the extra stays. Empty text is an
    // answer: over a kept 'nuts' it is written, over nothing kept it equals '' and is skipped.
    // Numbers are compared as text, so 500 matches a kept '500'.
    const told = Object.entries(EXTRAS).flatMap(([name, field]) => {
      const said = order[field]
      const text = typeof said === 'number' ? String(said) : textOf(said)
      const kept = before[name as keyof RestOrderExtras] ?? ''
      return text === null || text === kept || name in unsent ? [] : [[name, text] as const]
    })
    if (told.length > 0) patch[order.id] = Object.fromEntries(told)
  }
  await keepExtras(kv, patch)
}

async function applyOrders(kv: KeyValues, orders: readonly Pulled[], now: number): Promise<void> {
  const known = byId(await restOrders.query(oneOf('id', idsOf(orders))).fetch())
  await applyExtras(kv, orders, (id) => {
    const raw = known.get(id)?.raw
    // The same test as in news: unsent counts only while the row is pending, so a refused extra
    // gives way to the server's.
    return raw?.sync_status === SYNC_PENDING ? readUnsent(raw.unsent) : {}
  })
  for (const order of orders) {
    const local = known.get(order.id)
    const values = orderValues(order, now)
    if (!local) {
      restOrders.create({ ...news(undefined, values, now), created_at: now, id: order.id })
      continue
    }
    // Closed on one phone it is closed on all: else it would be billed a second time. How, the server knows.
    const isClosed = !isOpen(values.status)
    // A closed status from the server is taken as it is; only while the server has the order open
    // are the two statuses merged.
    const status = isClosed ? values.status : mergeOrderStatus(local.status, values.status)
    // A billing time already on this phone is kept over the pulled one.
    const changed = news(
      local,
      { ...values, status, billed_at: local.billedAt ?? values.billed_at },
      now,
    )
    // A bill made here that the server has yet to hear of keeps its status, whatever closed status
    // is pulled.
    const isBilledHere = local.status === 'BILLED' && 'status' in readUnsent(local.raw.unsent)
    // Needed because news leaves out an unsent status. If the phone has an unsent change of status
    // and the server tells a closed one, closes puts the server's back in, even when news gave
    // null and there is nothing else to write.
    const closes = isClosed && local.status !== status && !isBilledHere
    if (changed || closes) local.update({ ...changed, ...(closes && { status }) })
  }
}

async function applyKots(kots: readonly Pulled[], now: number): Promise<void> {
  const known = byId(await restKots.query(oneOf('id', idsOf(kots))).fetch())
  for (const kot of kots) {
    const local = known.get(kot.id)
    const changed = news(local, kotValues(kot, now), now)
    if (!changed) continue
    if (local) local.update(changed)
    else restKots.create({ ...changed, id: kot.id })
  }
}

/** Dishes on bills that the server has yet to hear of: until then it may have them at another table. */
async function justBilled(): Promise<ReadonlySet<string>> {
  // The keys of billedDishes are dish ids, which applyDishes checks against.
  const waiting = await restOrders.query(eq('sync_status', SYNC_PENDING)).fetch()
  return new Set(waiting.flatMap(({ billedDishes }) => Object.keys(billedDishes)))
}

async function applyDishes(dishes: readonly Pulled[], now: number): Promise<void> {
  const known = byId(await restItems.query(oneOf('id', idsOf(dishes))).fetch())
  const billed = await justBilled()
  // Dishes come with the server's product id, but rows here point to the phone's own. Where no own
  // id is found, the server's is stored.
  const own = await products.ownIds(dishes.flatMap((dish) => textOf(dish['productId']) ?? []))
  for (const dish of dishes) {
    const local = known.get(dish.id)
    // Only a dish that is already here is passed over; an unknown one is still created.
    if (local && billed.has(dish.id)) continue
    const changed = news(
      local,
      dishValues(dish, (id) => own.get(id) ?? id, now),
      now,
    )
    if (!changed) continue
    if (local) local.update(changed)
    else restItems.create({ ...changed, id: dish.id })
  }
}

/** Writes the restaurant's lists of a pulled page: the floor, and the orders with their dishes and tickets. */
export async function applyRestaurant(changes: Changes): Promise<void> {
  const orders = recordsOf(changes['restaurantOrders'])
  const lists = ['restaurantAreas', 'restaurantTables', 'restaurantStations']
  // Leaves before a write is opened when the page has nothing for the restaurant.
  if (orders.length === 0 && lists.every((list) => recordsOf(changes[list]).length === 0)) return
  await writePulled(async ({ kv }) => {
    const now = Date.now()
    await applyFloor(changes, now)
    await applyOrders(kv, orders, now)
    await applyKots(
      orders.flatMap((order) => recordsOf(order['kots'])),
      now,
    )
    await applyDishes(
      orders.flatMap((order) => recordsOf(order['items'])),
      now,
    )
  })
}
