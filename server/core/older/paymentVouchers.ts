import { indiaDay } from '#/billing/indiaDay'
import type { Database } from '../../frame/database'
import { Shop } from '../../frame/shop'
import { supplierPayments } from '../purchases/payments'

/** A purchase on reverse charge had one payment voucher, for all that was paid by then; now each payment has its own. */
export function keepVouchersByPayment(db: Database): void {
  const vouchers = db.rows<{ shopId: string; billId: string; number: string; day: string }>(
    `SELECT business_id AS shopId, id AS billId, data ->> '$.paymentVoucher.number' AS number,
       data ->> '$.paymentVoucher.day' AS day FROM records
     WHERE kind = 'reverseChargePapers' AND data ->> '$.paymentVoucher.number' IS NOT NULL`,
  )
  for (const { shopId, billId, number, day } of vouchers) {
    const shop = new Shop(db, shopId)
    const payments = supplierPayments(shop)
    const then = payments
      .list({ where: { billId } })
      .filter(({ createdAt }) => indiaDay(createdAt) <= day)
    for (const { id } of then) payments.change(id, { voucher: { number, day } })
    // The return finds the number by the document that has it.
    const documentId = (then.find(({ voidedAt }) => !voidedAt) ?? then[0])?.id ?? billId
    shop.run(
      `UPDATE document_numbers SET document_id = :documentId WHERE business_id = :business
         AND document_type = 'payment-voucher' AND number = :number AND document_id = :billId`,
      { documentId, number, billId },
    )
  }
}
