import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { tried } from '../../frame/tried'
import type { Contact } from '../parties/parties'
import { bills } from './bills'
import { madeAs } from './madeHere'

/**
 * Whether a customer has a GSTIN, and in which state, decides whose tax a draft has, and whether it has any. What cannot
 * be written anew stays as it is: that is no reason to refuse the customer.
 */
export function followBuyer({ whole }: Shop, before: Saved<Contact>, after: Saved<Contact>): void {
  if (before.gstin === after.gstin && before.stateCode === after.stateCode) return
  for (const bill of bills(whole).list({ where: { contactId: after.id, status: 'DRAFT' } })) {
    tried(whole, () => madeAs(bill)?.redraft?.(whole, bill.id))
  }
}
