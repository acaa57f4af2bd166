import { indiaDay } from '#/billing/indiaDay'
import { packPieces } from '#/billing/packUnits'
import { timesOver } from '#/billing/rounding'
import { millisToQtyString } from '#/billing/units'
import type { SupplierReturnBody } from '#/documents/sales/notes/client'
import { cameMillis, goodsMillis, inBoughtUnit } from '#/documents/sales/notes/rules/supplierReturn'
import { refuse } from '../../frame/refusal'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { checkYearOpen } from '../books/closedYears'
import { takenAnywhere } from '../godowns'
import { products } from '../items'
import { checkNotCancelled, checkNotIssued, nowText } from '../notes/common'
import { giveNumber } from '../numbers'
import { bookSerials, isInStock, serials } from '../pieces'
import { taxOf } from '../returns/documents'
import { bookStock } from '../stock'
import { taxHeads } from '../taxHeads'
import { type PurchaseBill, purchaseBills, type PurchaseLine } from './bills'
import { claimOf } from './credit'
import { supplierState } from './price'
import { returnsOn, type SupplierReturn, supplierReturns } from './returns'
import { leftOf } from './takeIn'

function lineOf(shop: Shop, billId: string, lineId: string) {
  const bill = purchaseBills(shop).get(billId)
  if (bill.status !== 'OPEN') refuse(409, 'BILL_WITHDRAWN', 'This bill was taken back.')
  if (!bill.receivedAt) {
    refuse(409, 'NOT_TAKEN_IN', 'Take the goods of this bill into stock first.')
  }
  const line = bill.lines.find(({ id }) => id === lineId)
  return { bill, line: line ?? refuse(404, 'NO_LINE', 'This bill has no such line.') }
}

type Line = Pick<PurchaseLine, 'unitFactor'>

/** By the piece: 24 times a twenty-fourth of a box, as a quantity can tell it, is more than the box. */
const goodsOf = (parts: readonly { quantity: string }[], { unitFactor }: Line): number =>
  parts.reduce((sum, { quantity }) => sum + goodsMillis(quantity, unitFactor), 0)

const sentBack = (shop: Shop, bill: Saved<PurchaseBill>, line: PurchaseLine): number =>
  goodsOf(
    returnsOn(shop, bill.id).filter(({ purchaseBillLineId }) => purchaseBillLineId === line.id),
    line,
  )

/**
 * What goes back of a line now. All that goes back in the end comes to what the whole line cost: what was free goes
 * last, for nothing.
 */
function worthOf(shop: Shop, bill: Saved<PurchaseBill>, line: PurchaseLine, quantity: string) {
  const all = goodsOf([line], line)
  const sent = sentBack(shop, bill, line)
  const inAll = sent + goodsOf([{ quantity }], line)
  if (inAll > cameMillis(line)) {
    const left = inBoughtUnit(millisToQtyString(cameMillis(line) - sent), line.unitFactor)
    refuse(422, 'MORE_THAN_BOUGHT', `Only ${left} of "${line.description}" can still go back.`)
  }
  const [before, after] = [Math.min(sent, all), Math.min(inAll, all)]
  const part = (paise: number): number =>
    timesOver(paise, after, all) - timesOver(paise, before, all)
  const taxableAmountPaise = part(line.taxablePaise)
  const taxPaise = part(line.taxPaise)
  const state = supplierState(shop, bill)
  const taxesOf = (some: number) => taxHeads(shop, state, [timesOver(line.taxPaise, some, all)])
  const [upTo, less] = [taxesOf(after), taxesOf(before)]
  return {
    taxableAmountPaise,
    taxes: {
      CGST: upTo.CGST - less.CGST,
      SGST: upTo.SGST - less.SGST,
      UTGST: upTo.UTGST - less.UTGST,
      IGST: upTo.IGST - less.IGST,
      CESS: 0,
    },
    // Under reverse charge the supplier charged no tax, and owes none.
    totalTaxPaise: bill.reverseCharge ? 0 : taxPaise,
    totalPaise: bill.reverseCharge ? part(line.totalPaise) : taxableAmountPaise + taxPaise,
  }
}

export function draftReturn(shop: Shop, sent: SupplierReturnBody): Saved<SupplierReturn> {
  const { originalPurchaseBillId, purchaseBillLineId, quantity, reason } = sent
  const { bill, line } = lineOf(shop, originalPurchaseBillId, purchaseBillLineId)
  const worth = worthOf(shop, bill, line, quantity)
  const drafts = supplierReturns(shop).list({ where: { purchaseBillLineId, status: 'DRAFT' } })
  const left = cameMillis(line) - sentBack(shop, bill, line)
  if (goodsOf([...drafts, { quantity }], line) > left) {
    refuse(409, 'DRAFTED_ALREADY', `The return of ${line.description} is drafted already.`)
  }
  return supplierReturns(shop).add({
    originalPurchaseBillId,
    purchaseBillLineId,
    quantity,
    reason,
    itemDescription: line.description,
    unit: line.unit,
    unitFactor: line.unitFactor,
    status: 'DRAFT',
    debitNoteNumber: null,
    debitNoteDate: nowText(shop),
    contactId: bill.contactId,
    vendorName: bill.vendorName,
    serialNumbers: (sent.serialNumbers ?? []).map((number) => number.trim()),
    ...worth,
  })
}

/** Whether the buyer of a failed part gave it back, and got a credit note for it. */
const isBackInStock = (
  shop: Shop,
  productId: string,
  { serialNumbers }: Pick<SupplierReturn, 'serialNumbers'>,
): boolean =>
  serialNumbers.some(
    (serialNo) =>
      serials(shop).first({ productId, serialNo }) !== null &&
      isInStock(shop, { productId, serialNo }),
  )

/** Takes the goods out of stock, where they are. */
function moveOut(
  shop: Shop,
  note: Saved<SupplierReturn>,
  bill: Saved<PurchaseBill>,
  line: PurchaseLine,
) {
  const { productId, batchNo, batchExpDate, description } = line
  if (!productId) return
  const millis = goodsMillis(note.quantity, line.unitFactor)
  const left = leftOf(shop, productId, line)
  if (left < millis) {
    refuse(
      409,
      'GOODS_SOLD',
      `Only ${Math.max(0, left) / 1000} of "${description}" is still in stock.`,
    )
  }
  if (products(shop).get(productId).tracksSerials) {
    const pieces = [...new Set(note.serialNumbers)].map((serialNo) => ({ productId, serialNo }))
    const isThere = (piece: (typeof pieces)[number]) =>
      serials(shop).first(piece) !== null && isInStock(shop, piece)
    if (pieces.length !== packPieces(String(millis / 1000)) || !pieces.every(isThere)) {
      refuse(
        409,
        'SERIALS_MISSING',
        'Choose the serial numbers that go back. They must still be in stock, one for each piece.',
      )
    }
    bookSerials(shop, note.id, pieces)
  }
  const moves = takenAnywhere(shop, { productId, godownId: bill.godownId, millis })
  // The average price is that of the goods that stayed.
  const unclaimedPaise = claimOf(shop, bill) === null ? 0 : taxOf(note.taxes)
  const pricePaise = bill.reverseCharge ? note.totalPaise : note.taxableAmountPaise
  const costPaise = 0 - (pricePaise + unclaimedPaise)
  bookStock(
    shop,
    note.id,
    moves.map((taken, at) => ({
      productId,
      type: 'RETURN_OUT',
      godownId: taken.godownId,
      millis: -taken.millis,
      movedOn: indiaDay(note.debitNoteDate),
      batchNo,
      expDate: batchExpDate,
      costPaise: at === 0 ? costPaise : 0,
    })),
  )
}

/** The goods leave, and less is owed, in one step. */
export function issueReturn(shop: Shop, id: string): Saved<SupplierReturn> {
  const draft = supplierReturns(shop).get(id)
  if (draft.status === 'ISSUED') return draft
  checkNotCancelled(draft)
  const { bill, line } = lineOf(shop, draft.originalPurchaseBillId, draft.purchaseBillLineId)
  const worth = worthOf(shop, bill, line, draft.quantity)
  const debitNoteDate = nowText(shop)
  checkYearOpen(shop, debitNoteDate)
  const isFromBuyer =
    draft.isWarranty === true && !(line.productId && isBackInStock(shop, line.productId, draft))
  if (!isFromBuyer) moveOut(shop, { ...draft, ...worth, debitNoteDate }, bill, line)
  const debitNoteNumber = giveNumber(shop, { documentType: 'debit-note', id, date: debitNoteDate })
  return supplierReturns(shop).change(id, {
    ...worth,
    status: 'ISSUED',
    debitNoteNumber,
    debitNoteDate,
    ...(isFromBuyer && { isFromBuyer }),
    contactId: bill.contactId,
    vendorName: bill.vendorName,
  })
}

export function cancelReturn(shop: Shop, id: string): Saved<SupplierReturn> {
  checkNotIssued(supplierReturns(shop).get(id))
  return supplierReturns(shop).change(id, { status: 'CANCELLED' })
}
