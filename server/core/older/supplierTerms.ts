import type { Database } from '../../frame/database'

/** Bills without a day of their own were due at once, whatever was agreed with their supplier. */
export function keepSupplierTerms(db: Database): void {
  db.run(
    `UPDATE records AS bill
     SET data = json_set(bill.data, '$.dueDate', date(bill.data ->> 'billDate', party.days || ' days'))
     FROM (SELECT business_id, id, data ->> 'paymentTermsDays' AS days
           FROM records WHERE kind = 'contact') AS party
     WHERE bill.kind = 'purchaseBill' AND bill.data ->> 'dueDate' IS NULL
       AND party.business_id = bill.business_id AND party.id = bill.data ->> 'contactId'
       AND party.days IS NOT NULL`,
  )
}
