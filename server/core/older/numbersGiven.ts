import type { Database } from '../../frame/database'
import { Shop } from '../../frame/shop'
import { takeOverNumbers } from '../backups/numbersGiven'
import type { KeptRecord } from '../backups/snapshots'

/** A shop that came back from a backup began its numbers anew, though its customers have bills of them. */
export function keepNumbersGiven(db: Database): void {
  const bills = db.rows<KeptRecord & { business_id: string }>(
    `SELECT * FROM records WHERE kind = 'invoice' AND json_extract(data, '$.status') = 'OLD'`,
  )
  for (const [id, ofShop] of Map.groupBy(bills, (bill) => bill.business_id)) {
    takeOverNumbers(new Shop(db, id), ofShop)
  }
}
