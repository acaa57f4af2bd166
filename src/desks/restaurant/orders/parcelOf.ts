import { eq } from '#/store/clauses'
import { restOrders } from '#/store/database'
import { bringTo } from '../rules/bringTo'

/** Whose parcel a kitchen ticket is for, and where that goes. */
export async function parcelOf({ orderId }: { orderId: string }): Promise<string | null> {
  const [order] = await restOrders.query(eq('id', orderId)).fetch()
  return order ? bringTo(order) : null
}
