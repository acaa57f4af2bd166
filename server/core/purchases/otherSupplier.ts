import { refuse } from '../../frame/refusal'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { licenceOf } from '../pharmacy/licences'
import { suppliersCalled } from '../parties/calledSo'
import { contacts } from '../parties/parties'
import type { PurchaseBill } from './bills'
import { supplierPayments } from './payments'
import { agreedDay, taxesOn } from './price'
import { supplierReturns } from './returns'

type Supplier = Pick<
  PurchaseBill,
  'contactId' | 'vendorGstin' | 'vendorLicenceNo' | 'taxes' | 'dueDate'
>

/** What went back has the supplier and the taxes that the bill had. */
function checkNothingBack(shop: Shop, { id }: Saved<PurchaseBill>): void {
  const notes = supplierReturns(shop)
    .list({ where: { originalPurchaseBillId: id } })
    .filter(({ status }) => status !== 'CANCELLED').length
  if (notes > 0) {
    refuse(409, 'HAS_RETURNS', `This bill has ${notes} debit note(s) raised against it.`)
  }
}

/**
 * What changes of a bill that is corrected to the name of another of the shop's suppliers, whose it was all along.
 * Null for the same one written in another way.
 */
export function otherSupplier(
  shop: Shop,
  bill: Saved<PurchaseBill>,
  vendorName: string,
): Supplier | null {
  const [party, ...others] = suppliersCalled(shop, vendorName)
  if (!party || others.length > 0 || party.id === bill.contactId) return null
  checkNothingBack(shop, bill)
  const before = bill.contactId ? contacts(shop).find(bill.contactId) : null
  // One that was typed is on the paper.
  const isTyped = bill.vendorGstin && bill.vendorGstin !== before?.gstin
  const vendorGstin = isTyped ? bill.vendorGstin : (party.gstin ?? null)
  const moved = { ...bill, contactId: party.id, vendorGstin }
  return {
    contactId: party.id,
    vendorGstin,
    vendorLicenceNo: licenceOf(party),
    taxes: taxesOn(shop, moved),
    // A day that was typed is on the paper, too.
    dueDate: bill.dueDate === agreedDay(shop, bill) ? agreedDay(shop, moved) : bill.dueDate,
  }
}

/** What changes of a bill whose GSTIN was forgotten: without it no credit is claimed. */
export function otherGstin(
  shop: Shop,
  bill: Saved<PurchaseBill>,
  vendorGstin: string | null,
): Pick<Supplier, 'vendorGstin' | 'taxes'> {
  const taxes = taxesOn(shop, { ...bill, vendorGstin })
  if (taxes.IGST !== bill.taxes.IGST) checkNothingBack(shop, bill)
  return { vendorGstin, taxes }
}

/** What was paid on a bill was paid to whose bill it is. */
export function movePayments(shop: Shop, { id: billId, contactId }: Saved<PurchaseBill>): void {
  for (const { id } of supplierPayments(shop).list({ where: { billId } })) {
    supplierPayments(shop).change(id, { contactId })
  }
}
