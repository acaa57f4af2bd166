import { keepActivity } from '../../frame/activity'
import type { Shop } from '../../frame/shop'

/** A copy of all customers that leaves the shop by the clock stands in its log like one that somebody takes. */
export const tellScheduled = (shop: Shop): void =>
  keepActivity(shop, null, {
    type: 'backup.created',
    detail: 'scheduled',
    summary: 'took the scheduled backup',
  })
