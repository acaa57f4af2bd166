import type { Records } from '../../frame/records'
import type { Shop } from '../../frame/shop'

/** Phones learn by `deletedAt` that it is gone: the record itself stays. */
interface Removable {
  deletedAt: string | null
}

export interface DiningArea extends Removable {
  name: string
  sortOrder: number
}

export interface DiningTable extends Removable {
  name: string
  seats: number
  areaId: string | null
  sortOrder: number
}

export interface KitchenStation extends Removable {
  name: string
  /** Of the dishes that it cooks. */
  categoryIds: string[]
  /** It cooks what no other one does. */
  isDefault: boolean
}

export const areas = (shop: Shop): Records<DiningArea> =>
  shop.records<DiningArea>('restaurantArea', 'Area')
export const tables = (shop: Shop): Records<DiningTable> =>
  shop.records<DiningTable>('restaurantTable', 'Table')
export const stations = (shop: Shop): Records<KitchenStation> =>
  shop.records<KitchenStation>('restaurantStation', 'Kitchen station')
