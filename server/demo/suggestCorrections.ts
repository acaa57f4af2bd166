/*
 * Proposes another GST rate on up to two issued tax invoices, in the name of the first approved
 * accountant; without such a grant nothing is proposed.
 */
import { grants } from '../core/accountants/grants'
import { propose } from '../core/accountants/proposals'
import { bills } from '../core/bills/bills'
import type { Shop } from '../frame/shop'

/** What the shop's accountant thinks of its first bills. A shop without bills gets no suggestion. */
export function suggestCorrections(shop: Shop): void {
  const accountant = grants(shop).first({ status: 'approved' })
  const taxed = bills(shop)
    .list({ where: { status: 'ISSUED' } })
    .filter(({ documentType }) => documentType === 'TAX_INVOICE')
  // A bill with no taxed line still uses up one of the two places. 1800 becomes 500 and another
  // rate becomes 1800, so the proposal always differs from the bill.
  for (const { id: billId, lines } of taxed.slice(0, 2)) {
    const line = lines.find(({ gstRateBps }) => gstRateBps > 0)
    if (!accountant || !line) continue
    propose(shop, accountant, {
      billId,
      lineId: line.id,
      correctedRateBps: line.gstRateBps === 1800 ? 500 : 1800,
      reason: 'The pack names another HSN code than the bill. Please check it.',
    })
  }
}
