import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { tried } from '../../frame/tried'
import { bills } from '../bills/bills'
import type { Contact } from '../parties/parties'
import { billedPaise } from './freightContents'
import { liveBillOf, lorryReceipts } from './lorryReceipts'

/**
 * A party with a GSTIN may pay the tax itself: what is still to be collected has to come to the bill that there will be.
 * What was paid at booking, was paid.
 */
export function followParty({ whole }: Shop, before: Saved<Contact>, after: Saved<Contact>): void {
  if (before.gstin === after.gstin && before.stateCode === after.stateCode) return
  const receipts = (['consignorContactId', 'consigneeContactId'] as const).flatMap((whose) =>
    lorryReceipts(whole).list({ where: { [whose]: after.id } }),
  )
  for (const lr of receipts) {
    const billId = liveBillOf(whole, lr)
    const isBilled = billId !== null && bills(whole).get(billId).status === 'ISSUED'
    if (isBilled || lr.status === 'CANCELLED' || lr.paymentBasis === 'PAID') continue
    tried(whole, () => lorryReceipts(whole).change(lr.id, { billedPaise: billedPaise(whole, lr) }))
  }
}
