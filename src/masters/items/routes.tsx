import { notBuilt, type AreaRoutes, type NoInputs } from '../../shell/areaRoutes'

/** What the guide already knows of a new item. */
export interface NewItemStart {
  name?: string
  pricePaise?: number
  unit?: string
  hsnCode?: string
  purchasePricePaise?: number
  mrpPaise?: number
}

export interface ItemsInputs {
  items: { newItem?: NewItemStart; editServerId?: string }
  itemCategories: NoInputs
  customFields: NoInputs
  mergeDuplicates: NoInputs
  bulkEdit: NoInputs
  priceLists: NoInputs
}

export const itemsRoutes: AreaRoutes<ItemsInputs> = {
  items: notBuilt,
  itemCategories: notBuilt,
  customFields: notBuilt,
  mergeDuplicates: notBuilt,
  bulkEdit: notBuilt,
  priceLists: notBuilt,
}
