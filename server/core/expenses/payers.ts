import type { Shop } from '../../frame/shop'

type ReadPaid = (shop: Shop) => ReadonlyMap<string, number>

let read: ReadPaid = () => new Map()
let readLeft: ReadPaid = read

/**
 * Cash that somebody holds for the shop, such as a driver on the road, pays expenses without leaving the drawer.
 * Whoever knows of it hands over how it is read, once: how much of which expense, by its id.
 * @param left the same for drawers, which are counted by what turned out since
 */
export function readPaidByHolders(how: ReadPaid, left: ReadPaid): void {
  read = how
  readLeft = left
}

export const paidByHolders: ReadPaid = (shop) => read(shop)

export const leftInDrawers: ReadPaid = (shop) => readLeft(shop)
