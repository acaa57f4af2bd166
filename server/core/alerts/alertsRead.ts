import type { Shop } from '../../frame/shop'

/** Which alerts a member has read, by the member's id. */
const readBy = (shop: Shop) => shop.records<{ ids: string[] }>('alertsRead')

export const readIds = (shop: Shop, userId: string): string[] =>
  readBy(shop).find(userId)?.ids ?? []

export const keepRead = (shop: Shop, userId: string, ids: string[]): void => {
  readBy(shop).put(userId, { ids }, { ids })
}
