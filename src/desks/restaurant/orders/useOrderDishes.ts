import { useState } from 'react'
import { oneOf, sortBy } from '#/store/clauses'
import { restItems } from '#/store/database'
import type { RestItem } from '#/store/records/restaurant'
import { useQuery } from '#/store/useQuery'

/**
 * The dishes of the orders, the oldest first; undefined until they are known. While those of one order more
 * are read, the ones before stay: else every badge would go out for a moment, and call the waiter again.
 */
export function useOrderDishes(
  orderIds: readonly string[] | undefined,
): readonly RestItem[] | undefined {
  const ids = orderIds ?? []
  const found = useQuery(
    () => restItems.query(oneOf('order_id', ids), sortBy('created_at')),
    [ids.join()],
    ['status', 'qty', 'note', 'kot_id', 'order_id', 'sync_error'],
  )
  const [last, setLast] = useState(found)
  if (found && found !== last) setLast(found)
  return orderIds && (found ?? last)
}
