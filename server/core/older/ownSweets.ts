import type { Database } from '../../frame/database'
import { Shop } from '../../frame/shop'
import { closedYears } from '../books/closedYears'
import { daysOfYear } from '../books/years'
import { products } from '../items/items'
import { MADE_HERE, ownSweets } from '../stock/ownSweets'

/**
 * What kitchens had made and put in by hand was taken for goods of the owner's, and its milk was paid for twice. An opening
 * stock is the owner's, and so is what was taken back of one.
 */
export function markOwnSweets(db: Database): void {
  const shops = db.rows<{ id: string }>(
    `SELECT id FROM records WHERE kind = 'business' AND id = business_id
       AND data ->> 'industryType' IN ('kirana', 'restaurant')`,
  )
  for (const { id } of shops) {
    const shop = new Shop(db, id)
    const made = products(shop).list().filter(ownSweets(shop))
    if (made.length === 0) continue
    const closed = daysOfYear(closedYears(shop).at(-1)?.label ?? '')?.to ?? ''
    const opened = "type = 'OPENING' AND document_id IS NULL AND millis > 0"
    shop.run(
      `UPDATE stock_moves SET reason = '${MADE_HERE}'
       WHERE business_id = :business AND by_owner = 1 AND coalesce(reason, 'OTHER') = 'OTHER'
         AND moved_on > :closed AND product_id IN (SELECT value FROM json_each(:made))
         AND iif(millis > 0, NOT (${opened}), product_id NOT IN (
           SELECT product_id FROM stock_moves WHERE business_id = :business AND ${opened}))`,
      { made: JSON.stringify(made.map((item) => item.id)), closed },
    )
  }
}
