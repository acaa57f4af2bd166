import { eq } from '#/store/clauses'
import { restItems, restOrders } from '#/store/database'
import { SYNC_SYNCED } from '#/store/schema'

/** Whether the server knows all of an order, so that it can bill it. */
export async function orderOnServer(id: string): Promise<boolean> {
  const [order] = await restOrders.query(eq('id', id)).fetch()
  if (order?.syncState !== SYNC_SYNCED) return false
  const dishes = await restItems.query(eq('order_id', id)).fetch()
  return dishes.every(({ syncState }) => syncState === SYNC_SYNCED)
}
