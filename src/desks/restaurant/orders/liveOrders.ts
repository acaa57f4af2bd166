import { tr } from '#/i18n/tr'
import { oneOf } from '#/store/clauses'
import { restOrders } from '#/store/database'
import type { RestOrder } from '#/store/records/restaurant'
import { isOpen, OPEN_STATUSES } from '../rules/statuses'

/** The orders that still take dishes and can be settled. */
export const liveOrders = oneOf('status', [...OPEN_STATUSES])

/** Inside a write block: the order as it is now. Another phone may have billed it while this one showed it open. */
export async function openOne(id: string): Promise<RestOrder> {
  const order = await restOrders.find(id)
  if (!isOpen(order.status)) throw new Error(tr('This order is closed.'))
  return order
}
