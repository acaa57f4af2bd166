import type { Values } from '../engine/StoredRecord'
import { puller } from '../fields/Field'
import { ITEM_FIELDS } from '../fields/item'
import type { Pulled } from '../fields/pulledValues'

/** Liquor has no code, nor have the items of a shop without GST. */
export const isUsable = (item: Pulled): boolean => typeof item['sellingPricePaise'] === 'number'

const valuesOf = puller(ITEM_FIELDS)

/** `parentId` is the main item's id on this phone. */
export function itemValues(
  item: Pulled,
  parentId: string | null,
  isNew: boolean,
): Values<'products'> {
  const values: Values<'products'> = valuesOf(item)
  values.parent_product_id = parentId
  if (!isNew) return values
  values.unit ??= 'PCS'
  return parentId ? values : { ...values, variant_size: null, variant_colour: null }
}
