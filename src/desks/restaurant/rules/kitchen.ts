import { trk } from '#/i18n/tr'

/** What a waiter has to know of dishes that he has sent while the line hangs. */
export const NOT_IN_KITCHEN = trk('Not in the kitchen yet: no connection. Tell them.')

interface Entry<Item> {
  item: Item
  status: string
  stationId: string | null
}

export interface TicketGroup<Item> {
  stationId: string | null
  items: Item[]
}

/** What has not gone to the kitchen yet, as one ticket for each station. */
export function kotDelta<Item>(entries: readonly Entry<Item>[]): TicketGroup<Item>[] {
  const groups = new Map<string | null, Item[]>()
  for (const { item, status, stationId } of entries) {
    if (status !== 'NEW') continue
    const group = groups.get(stationId)
    if (group) group.push(item)
    else groups.set(stationId, [item])
  }
  return [...groups].map(([stationId, items]) => ({ stationId, items }))
}

interface Station {
  id: string
  categoryIds: readonly string[]
  isDefault: boolean
  deletedAt?: number | string | null
}

/** Which station cooks a dish: by its category, by what that lies in, or the one that takes the rest. */
export function stationFor(
  categoryId: string | null,
  parentId: string | null,
  stations: readonly Station[],
): string | null {
  const there = stations.filter(({ deletedAt }) => !deletedAt)
  const cooks = (category: string | null) =>
    category ? there.find(({ categoryIds }) => categoryIds.includes(category)) : undefined
  const station = cooks(categoryId) ?? cooks(parentId) ?? there.find(({ isDefault }) => isDefault)
  return station?.id ?? null
}

interface TicketDish {
  orderId: string
  status: string
}

/**
 * Whose a ticket is. Its dishes may have moved to another table one by one: it goes along with the last of
 * them, and when its own order is closed, with those that are still to be eaten elsewhere.
 */
export function orderOfTicket(
  own: string,
  dishes: readonly TicketDish[],
  isClosed: (orderId: string) => boolean,
): string {
  const orders = dishes.flatMap(({ orderId, status }) => (status === 'VOID' ? [] : orderId))
  if (orders.includes(own) && !isClosed(own)) return own
  return (
    orders.find((id) => id !== own && !isClosed(id)) ??
    orders.find((id) => id === own) ??
    orders[0] ??
    own
  )
}
