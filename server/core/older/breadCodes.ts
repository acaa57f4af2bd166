/*
 * Moves products from one HSN code to another in every shop that has them.
 */
import type { Database } from '../../frame/database'
import { Shop } from '../../frame/shop'
import type { Product } from '../items/items'

/** Bread was given the code of crispbread, which is taxed. */
export function recodeBread(db: Database): void {
  // Only products with a default GST rate of zero are picked; taxed ones keep their code.
  const items = db.rows<{ business: string; id: string }>(
    `SELECT business_id AS business, id FROM records
     WHERE kind = 'product' AND json_extract(data, '$.hsnCode') = '190510'
       AND json_extract(data, '$.defaultGstRateBps') = 0`,
  )
  for (const { business, id } of items)
    new Shop(db, business).records<Product>('product').change(id, { hsnCode: '19059090' })
}
