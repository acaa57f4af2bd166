import { isRecord } from '#/net/isRecord'
import { parseJson } from '#/store/catalogue'
import { database } from '#/store/database'
import { restaurantFloor } from '../client'
import type { RestaurantFloor } from '../types/floor'
import { shopDay } from '../rules/shopClock'

const KEY = 'rest_floor_v1'

const isFloor = (value: unknown): value is RestaurantFloor =>
  isRecord(value) && isRecord(value['settings'])

const listeners = new Set<(floor: RestaurantFloor) => void>()

export function onFloor(listener: (floor: RestaurantFloor) => void): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

/** The floor as the server last told it: what costs what at this hour, and what the kitchen has run out of. */
export const cachedFloor = async (): Promise<RestaurantFloor | null> =>
  parseJson<RestaurantFloor | null>(await database.kv.get(KEY).catch(() => null), isFloor, null)

async function keep(floor: RestaurantFloor): Promise<RestaurantFloor> {
  // A phone that cannot keep it asks again.
  await database.kv.set(KEY, JSON.stringify(floor)).catch(() => undefined)
  for (const listener of listeners) listener(floor)
  return floor
}

/** The server's own answer, or null where it gave none. */
export async function freshFloor(): Promise<RestaurantFloor | null> {
  try {
    return await keep(await restaurantFloor())
  } catch {
    return null
  }
}

export const refreshFloor = async (): Promise<RestaurantFloor | null> =>
  (await freshFloor()) ?? cachedFloor()

/** The server's ids of the dishes that are finished; yesterday's are there again. */
export function finishedToday(
  floor: RestaurantFloor | null | undefined,
  now = Date.now(),
): ReadonlySet<string> {
  const told = Date.parse(floor?.serverNow ?? '')
  const isToday = !Number.isNaN(told) && shopDay(told) === shopDay(now)
  return new Set(isToday ? floor?.settings.soldOutProductIds : [])
}
