import type { Database } from '../../frame/database'
import { Shop } from '../../frame/shop'
import { tagDevicesApart } from '../documents/underOneGstin'

/** Shops that came under one GSTIN later had kept equal tags on their phones. The first of them keeps its own. */
export function tagOlderDevicesApart(db: Database): void {
  const later = db.rows<{ id: string }>(
    `SELECT later.id FROM records AS later WHERE later.kind = 'business' AND EXISTS (
       SELECT 1 FROM records AS first WHERE first.kind = 'business'
         AND first.data ->> 'gstin' = later.data ->> 'gstin' AND first.rowid < later.rowid)
     ORDER BY later.rowid`,
  )
  for (const { id } of later) tagDevicesApart(new Shop(db, id))
}
