import type { Shop } from '../../frame/shop'

type ReadPaid = (shop: Shop) => ReadonlyMap<string, number>

let read: ReadPaid = () => new Map()

/**
 * Cash that somebody holds for the shop, such as a driver on the road, pays expenses without leaving the drawer.
 * Whoever knows of it hands over how it is read, once: how much of which expense, by its id.
 */
export function readPaidByHolders(how: ReadPaid): void {
  read = how
}

export const paidByHolders: ReadPaid = (shop) => read(shop)
