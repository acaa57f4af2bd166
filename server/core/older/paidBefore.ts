import type { Database } from '../../frame/database'
import { Shop } from '../../frame/shop'
import { tellPaidBefore } from '../purchases/paidBefore'

/** Phones did not hear what was paid of an old balance that the shop owed, and took it for paid ahead. */
export function tellOlderPaidBefore(db: Database): void {
  const paid = db.rows<{ shopId: string; partyId: string }>(
    `SELECT DISTINCT business_id AS shopId, data ->> 'contactId' AS partyId FROM records
     WHERE kind = 'supplierPayment' AND data ->> 'billId' IS NULL AND data ->> 'contactId' IS NOT NULL
     UNION SELECT business_id, data ->> 'farmerId' FROM records
     WHERE kind = 'expense' AND data ->> 'farmerPays' = 'EARLIER'`,
  )
  for (const { shopId, partyId } of paid) tellPaidBefore(new Shop(db, shopId), partyId)
}
