import type { Shop } from '../../frame/shop'

type ReadPaid = (shop: Shop) => ReadonlyMap<string, number>

interface Holders {
  /** How much of which expense came out of what they held, by its id. */
  paid: ReadPaid
  /** The same once they have accounted for it: what they laid out themselves has left no drawer either. */
  inAll: ReadPaid
}

const nothing: ReadPaid = () => new Map()
let read: Holders = { paid: nothing, inAll: nothing }

/**
 * Cash that somebody holds for the shop, such as a driver on the road, pays expenses without leaving the drawer.
 * Whoever knows of it hands over how it is read, once.
 */
export function readPaidByHolders(how: Holders): void {
  read = how
}

export const paidByHolders: ReadPaid = (shop) => read.paid(shop)
export const leftInDrawers: ReadPaid = (shop) => read.inAll(shop)
