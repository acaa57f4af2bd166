import { restOrders } from '#/store/database'
import type { RestOrder } from '#/store/records/restaurant'
import { useQuery } from '#/store/useQuery'
import { liveOrders } from './liveOrders'

const allLive = () => restOrders.query(liveOrders)

/** Every order that is still open; undefined until they are known. */
export const useLiveOrders = (): readonly RestOrder[] | undefined =>
  useQuery(allLive, [], ['status', 'updated_at'])
