import type { Database } from '../../frame/database'
import { Shop } from '../../frame/shop'
import { tried } from '../../frame/tried'
import { madeAs } from '../bills/madeHere'

/** Those that nobody writes on, and whose tax was reckoned in another way before. */
const ORIGINS = "'REALTY', 'RA_BILL'"

/** A stage that was drafted with GST on its land would be issued with that. */
export function redraftOlder(db: Database): void {
  const drafts = db.rows<{ shopId: string; id: string }>(
    `SELECT business_id AS shopId, id FROM records
     WHERE kind = 'invoice' AND json_extract(data, '$.status') = 'DRAFT'
       AND json_extract(data, '$.origin') IN (${ORIGINS})`,
  )
  for (const { shopId, id } of drafts) {
    const shop = new Shop(db, shopId)
    tried(shop, () =>
      madeAs(shop.records<{ origin: string }>('invoice').get(id))?.redraft?.(shop, id),
    )
  }
}
