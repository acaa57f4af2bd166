import type { Values } from '../engine/StoredRecord'
import { puller } from '../fields/Field'
import { ITEM_FIELDS } from '../fields/item'
import { textOf, type Pulled } from '../fields/pulledValues'

/** Liquor is outside GST and has no code; everything else needs one to be billed. */
export const isUsable = (item: Pulled): boolean =>
  (Boolean(textOf(item['hsnCode'])) || item['isLiquor'] === true) &&
  typeof item['sellingPricePaise'] === 'number'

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
