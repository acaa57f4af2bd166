import type { WarrantyClaim as SentClaim } from '../../../src/desks/vehicles/client'
import { millisToQtyString } from '../../../src/billing/units'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { serials } from '../pieces'
import { openPurchases, purchaseBills } from '../purchases/bills'
import { supplierReturns } from '../purchases/returns'
import { draftReturn } from '../purchases/sendBack'

export interface Claim extends Omit<SentClaim, 'id'> {
  productId: string
}

export const claims = (shop: Shop): Records<Claim> => shop.records<Claim>('warrantyClaim', 'Claim')

/** A debit note that was cancelled is none: another one can be drafted. */
export const sentClaim = (shop: Shop, claim: Saved<Claim>): SentClaim => {
  const note = claim.debitNoteId ? supplierReturns(shop).find(claim.debitNoteId) : null
  return { ...claim, debitNoteId: note && note.status !== 'CANCELLED' ? note.id : null }
}

/** The supplier's bill that the part came with, else the last one of its kind from that supplier. */
function boughtOn(shop: Shop, { productId, serialNo, supplierContactId }: Claim) {
  const piece = serials(shop).first({ productId, serialNo })
  const own = piece?.documentId ? purchaseBills(shop).find(piece.documentId) : null
  const bills = own ? [own] : openPurchases(shop)
  for (const bill of bills) {
    const isMeant = own || !supplierContactId || bill.contactId === supplierContactId
    const line = isMeant && bill.receivedAt && bill.lines.find((one) => one.productId === productId)
    if (line) return { bill, line }
  }
  return refuse(
    409,
    'NO_PURCHASE_BILL',
    'There is no purchase bill for this part, so no debit note can refer to one.',
  )
}

/** The supplier owes the price of the part, which is with the customer or broken and in no stock. */
export function draftDebitNote(shop: Shop, id: string): string {
  const claim = claims(shop).get(id)
  const { debitNoteId: before } = sentClaim(shop, claim)
  if (before) return before
  const { bill, line } = boughtOn(shop, claim)
  const note = draftReturn(shop, {
    ...{ originalPurchaseBillId: bill.id, purchaseBillLineId: line.id },
    ...{ quantity: millisToQtyString(1000), reason: 'Warranty claim' },
    serialNumbers: [claim.serialNo],
  })
  supplierReturns(shop).change(note.id, { isWarranty: true })
  claims(shop).change(id, { debitNoteId: note.id })
  return note.id
}
