import type { Database } from '../../frame/database'
import { Shop } from '../../frame/shop'
import { payments } from '../payments/payments'

/** Freight that was collected at its destination waits for its own bill, and phones took it for money on account. */
export function keepFreightForItsBill(db: Database): void {
  const paid = db.rows<{ shopId: string; id: string }>(
    `SELECT business_id AS shopId, id FROM records
     WHERE kind = 'payment' AND data ->> 'lorryReceiptId' IS NOT NULL AND data ->> 'isAdvance' IS NULL`,
  )
  for (const { shopId, id } of paid) {
    payments(new Shop(db, shopId)).change(id, { isAdvance: true })
  }
}
