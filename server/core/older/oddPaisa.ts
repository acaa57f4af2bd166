import { indiaDay } from '#/billing/indiaDay'
import { splitLineTax } from '#/billing/taxSplit'
import type { Database } from '../../frame/database'
import { Shop } from '../../frame/shop'
import { advances, taxInside } from '../orders/advances'
import { payments } from '../payments/payments'
import { isFiled } from '../returns/filings'
import { periodOfMonth } from '../returns/periods'

/**
 * An odd paisa of GST on an advance went to CGST, and the portal may refuse a return for that. What a filed one has
 * told stays; all other vouchers are put right.
 */
export function evenOlderAdvances(db: Database): void {
  const shops = db.rows<{ id: string }>(
    "SELECT DISTINCT business_id AS id FROM records WHERE kind = 'advance'",
  )
  for (const { id: shopId } of shops) {
    const shop = new Shop(db, shopId)
    for (const { id, paymentId, voucher } of advances(shop).list()) {
      const payment = payments(shop).find(paymentId)
      if (!payment || voucher.igstPaise > 0 || voucher.cgstPaise === 0) continue
      const period = periodOfMonth(indiaDay(payment.receivedAt).slice(0, 7), false)
      const isTold = (['GSTR1', 'GSTR3B'] as const).some((form) => isFiled(shop, form, period))
      const halves = splitLineTax(taxInside(payment.amountPaise, voucher), true)
      advances(shop).change(id, {
        voucher: { ...voucher, ...(isTold ? { hasOddPaisa: true } : halves) },
      })
    }
  }
}
