/*
 * Gives access to a shop's school kits, each a named list of items.
 */
import type { Shop } from '../../frame/shop'

export interface SchoolKit {
  name: string
  classLabel: string | null
  kitPricePaise: number | null
  lines: { productId: string; quantity: string }[]
}

export const schoolKits = (shop: Shop) => shop.records<SchoolKit>('schoolKit', 'School kit')
