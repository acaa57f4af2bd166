import type { WarrantyClaim as SentClaim } from '#/desks/vehicles/client'
import { millisToQtyString } from '#/billing/units'
import { inBoughtUnit } from '#/documents/sales/notes/rules/supplierReturn'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { serials } from '../stock/pieces'
import { type PurchaseBill, purchaseBills } from '../purchases/bills'
import { arrivalsOf } from '../purchases/goodsBack'
import { supplierReturns } from '../purchases/returns'
import { draftReturn } from '../purchases/sendBack'

const ONE_PIECE = 1000

export interface Claim extends Omit<SentClaim, 'id'> {
  productId: string
}

export const claims = (shop: Shop): Records<Claim> => shop.records<Claim>('warrantyClaim', 'Claim')

/** A debit note that was cancelled is none: another one can be drafted. */
export const sentClaim = (shop: Shop, claim: Saved<Claim>): SentClaim => {
  const note = claim.debitNoteId ? supplierReturns(shop).find(claim.debitNoteId) : null
  return { ...claim, debitNoteId: note && note.status !== 'CANCELLED' ? note.id : null }
}

type Piece = Pick<Claim, 'productId' | 'serialNo'>

/** The part that was sold: its maker may have given another one for it since, and for that one a third. */
export function soldAs(shop: Shop, { productId, serialNo }: Piece): Piece {
  const seen = new Set<string>()
  let sold = serialNo
  while (!serials(shop).first({ productId, serialNo: sold }) && !seen.has(sold)) {
    seen.add(sold)
    sold = claims(shop).first({ productId, replacementSerialNo: sold })?.serialNo ?? sold
  }
  return { productId, serialNo: sold }
}

const billOf = (shop: Shop, claimed: Piece): Saved<PurchaseBill> | null => {
  const piece = serials(shop).first(soldAs(shop, claimed))
  return piece?.documentId ? purchaseBills(shop).find(piece.documentId) : null
}

/** Who sold the shop a piece: the claim is made to him unless another one is chosen. */
export const supplierOf = (shop: Shop, piece: Piece): string | null =>
  billOf(shop, piece)?.contactId ?? null

/** The supplier's bill that the part came with, else all on which such parts came, the latest first. */
function cameOn(shop: Shop, claim: Claim) {
  const { productId, supplierContactId } = claim
  const own = billOf(shop, claim)
  return arrivalsOf(shop)({ productId }).filter(({ bill }) =>
    own ? bill.id === own.id : !supplierContactId || bill.contactId === supplierContactId,
  )
}

/** The supplier owes the price of the part, which is with the customer or broken and in no stock. */
export function draftDebitNote(shop: Shop, id: string): string {
  const claim = claims(shop).get(id)
  const { debitNoteId: before } = sentClaim(shop, claim)
  if (before) return before
  const arrivals = cameOn(shop, claim)
  const chosen = arrivals.find(({ leftMillis }) => leftMillis >= ONE_PIECE) ?? arrivals[0]
  if (!chosen) {
    return refuse(
      409,
      'NO_PURCHASE_BILL',
      'There is no purchase bill for this part, so no debit note can refer to one.',
    )
  }
  // An earlier claim for the piece may have been deleted: the supplier owes it only once.
  const lines = new Set(arrivals.map(({ line }) => line.id))
  const known = supplierReturns(shop)
    .list()
    .find(
      ({ status, purchaseBillLineId, serialNumbers }) =>
        status !== 'CANCELLED' &&
        lines.has(purchaseBillLineId) &&
        serialNumbers.includes(claim.serialNo),
    )
  const debitNoteId = known?.id ?? draftPiece(shop, claim, chosen)
  claims(shop).change(id, { debitNoteId })
  return debitNoteId
}

function draftPiece(
  shop: Shop,
  { serialNo }: Claim,
  { bill, line }: ReturnType<typeof cameOn>[number],
): string {
  const { id } = draftReturn(shop, {
    originalPurchaseBillId: bill.id,
    purchaseBillLineId: line.id,
    // One piece, also of a box of ten.
    quantity: inBoughtUnit(millisToQtyString(ONE_PIECE), line.unitFactor),
    reason: 'Warranty claim',
    serialNumbers: [serialNo],
  })
  supplierReturns(shop).change(id, { isWarranty: true })
  return id
}
