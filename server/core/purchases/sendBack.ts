import { indiaDay } from '#/billing/indiaDay'
import { packPieces } from '#/billing/packUnits'
import { timesOver } from '#/billing/rounding'
import { sumOf } from '#/billing/sumOf'
import { formatPaise, millisToQtyString } from '#/billing/units'
import type { SupplierReturnBody } from '#/documents/sales/notes/client'
import { cameMillis, goodsMillis, inBoughtUnit } from '#/documents/sales/notes/rules/supplierReturn'
import { refuse } from '../../frame/refusal'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { checkYearOpen } from '../books/closedYears'
import type { TaxHead } from '../books/voucher'
import { heldOn } from '../figures/averages'
import { drawFrom } from '../stock/drawFrom'
import { takenAnywhere } from '../stock/godowns'
import { products } from '../items/items'
import { checkNotCancelled, nowText } from '../notes/common'
import { giveNumber } from '../documents/numbers'
import { bookSerials, isInStock, serials } from '../stock/pieces'
import { taxOf } from '../returns/documents'
import { bookStock } from '../stock/stock'
import { taxHeads } from '../rates/taxHeads'
import { linesToTakeIn, type PurchaseBill, purchaseBills, type PurchaseLine } from './bills'
import { claimOf } from './credit'
import { forgetCredit } from './creditClaims'
import { supplierState } from './price'
import { returnsOn, rowsOfNote, type SupplierReturn, supplierReturns } from './returns'
import { leftOf, packsOf } from './takeIn'

function lineOf(shop: Shop, billId: string, lineId: string) {
  const bill = purchaseBills(shop).get(billId)
  if (bill.status !== 'OPEN') refuse(409, 'BILL_WITHDRAWN', 'This bill was taken back.')
  const line = bill.lines.find(({ id }) => id === lineId)
  // What was bought straight for a site, in words alone, never comes into stock, and some of it goes back as well.
  if (linesToTakeIn(bill).some(({ id }) => id === lineId)) {
    refuse(409, 'NOT_TAKEN_IN', 'Take the goods of this bill into stock first.')
  }
  return { bill, line: line ?? refuse(404, 'NO_LINE', 'This bill has no such line.') }
}

type Line = Pick<PurchaseLine, 'unitFactor'>

/** By the piece: 24 times a twenty-fourth of a box, as a quantity can tell it, is more than the box. */
const goodsOf = (parts: readonly { quantity: string }[], { unitFactor }: Line): number =>
  parts.reduce((sum, { quantity }) => sum + goodsMillis(quantity, unitFactor), 0)

const returnsOfLine = (shop: Shop, bill: Saved<PurchaseBill>, line: PurchaseLine) =>
  returnsOn(shop, bill.id).filter(({ purchaseBillLineId }) => purchaseBillLineId === line.id)

/**
 * What a bill was rounded by goes with the last of its goods: paise that nobody owes would stay open for ever.
 * @param going what goes back now, beside what has gone
 */
export function roundingBack(
  shop: Shop,
  bill: Saved<PurchaseBill>,
  going?: { lineId: string; quantity: string },
): number {
  const issued = returnsOn(shop, bill.id)
  const isBack = (line: PurchaseLine): boolean => {
    const parts = issued.filter(({ purchaseBillLineId }) => purchaseBillLineId === line.id)
    const all = going?.lineId === line.id ? [...parts, going] : parts
    return line.totalPaise === 0 || goodsOf(all, line) >= goodsOf([line], line)
  }
  if (!bill.lines.every(isBack)) return 0
  return issued.reduce((left, { roundOffPaise = 0 }) => left - roundOffPaise, bill.roundOffPaise)
}

interface GoingBack {
  /** Thousandths that were paid for, the free ones left out. */
  paidMillis: number
  goneMillis: number
  millis: number
}

/** What goods are worth that go back once money came off their row: their share of what is left of it. */
export function shareOfLeft(
  leftPaise: number,
  { paidMillis, goneMillis, millis }: GoingBack,
): number {
  const left = Math.max(0, paidMillis - goneMillis)
  return left === 0 ? 0 : timesOver(leftPaise, Math.min(millis, left), left)
}

type Wanted = Pick<SupplierReturn, 'quantity' | 'amountPaise' | 'withoutGst'>

/** What a note takes off now, of goods or of their price alone. */
const worthOf = (shop: Shop, bill: Saved<PurchaseBill>, line: PurchaseLine, wanted: Wanted) =>
  wanted.amountPaise
    ? worthOfMoney(shop, bill, line, { ...wanted, amountPaise: wanted.amountPaise })
    : worthOfGoods(shop, bill, line, wanted.quantity)

/** A sum that the supplier takes off a line bears its share of the GST, unless his paper has none. */
function worthOfMoney(
  shop: Shop,
  bill: Saved<PurchaseBill>,
  line: PurchaseLine,
  { amountPaise, withoutGst }: Wanted & { amountPaise: number },
) {
  const issued = returnsOfLine(shop, bill, line)
  const pricePaise = bill.reverseCharge
    ? line.totalPaise - sumOf(issued, priceOf)
    : line.taxablePaise - sumOf(issued, (note) => note.taxableAmountPaise)
  const hasTax = !withoutGst && !bill.reverseCharge
  const taxPaise = hasTax ? line.taxPaise - sumOf(issued, ({ taxes }) => taxOf(taxes)) : 0
  const leftPaise = pricePaise + taxPaise
  if (amountPaise > leftPaise) {
    refuse(
      422,
      'MORE_THAN_BOUGHT',
      `${line.description}: only ${formatPaise(Math.max(0, leftPaise))} is left to credit on this bill.`,
    )
  }
  const totalTaxPaise = timesOver(amountPaise, taxPaise, leftPaise)
  return {
    taxableAmountPaise: amountPaise - totalTaxPaise,
    totalTaxPaise,
    taxes: taxHeads(shop, supplierState(shop, bill), [totalTaxPaise]),
    roundOffPaise: 0,
    totalPaise: amountPaise,
  }
}

/**
 * What goes back of a line now. All that goes back in the end comes to what the whole line cost: what was free goes
 * last, for nothing.
 */
function worthOfGoods(shop: Shop, bill: Saved<PurchaseBill>, line: PurchaseLine, quantity: string) {
  const all = goodsOf([line], line)
  const issued = returnsOfLine(shop, bill, line)
  const sent = goodsOf(issued, line)
  const inAll = sent + goodsOf([{ quantity }], line)
  if (inAll > cameMillis(line)) {
    const left = inBoughtUnit(millisToQtyString(cameMillis(line) - sent), line.unitFactor)
    refuse(422, 'MORE_THAN_BOUGHT', `Only ${left} of "${line.description}" can still go back.`)
  }
  const isCheaper = issued.some(({ amountPaise }) => amountPaise)
  const going = { paidMillis: all, goneMillis: sent, millis: inAll - sent }
  /** What is off the line with these goods, of a sum of which the notes before took so much. */
  const upTo = (paise: number, takenOff: (note: SupplierReturn) => number): number => {
    if (!isCheaper) return timesOver(paise, Math.min(inAll, all), all)
    const offPaise = sumOf(issued, takenOff)
    return offPaise + shareOfLeft(paise - offPaise, going)
  }
  // By what the other notes took off: one between them may have been withdrawn, and paise of it would be left.
  const rest = (paise: number, takenOff: (note: SupplierReturn) => number): number =>
    Math.max(
      0,
      issued.reduce((left, note) => left - takenOff(note), paise),
    )
  const back = (paise: number, takenOff: (note: SupplierReturn) => number): number =>
    rest(upTo(paise, takenOff), takenOff)
  const taxableAmountPaise = back(line.taxablePaise, (note) => note.taxableAmountPaise)
  const taxUpTo = upTo(line.taxPaise, ({ taxes }) => taxOf(taxes))
  const heads = taxHeads(shop, supplierState(shop, bill), [taxUpTo])
  const taxOn = (head: TaxHead): number => rest(heads[head], ({ taxes }) => taxes[head])
  const roundOffPaise = roundingBack(shop, bill, { lineId: line.id, quantity })
  const worth = {
    taxableAmountPaise,
    roundOffPaise,
    taxes: {
      CGST: taxOn('CGST'),
      SGST: taxOn('SGST'),
      UTGST: taxOn('UTGST'),
      IGST: taxOn('IGST'),
      CESS: 0,
    },
  }
  if (bill.reverseCharge) {
    // The supplier charged no tax, and owes none.
    const pricePaise = back(line.totalPaise, priceOf)
    return { ...worth, totalTaxPaise: 0, totalPaise: pricePaise + roundOffPaise }
  }
  const totalTaxPaise = back(line.taxPaise, (note) => note.totalTaxPaise)
  return { ...worth, totalTaxPaise, totalPaise: taxableAmountPaise + totalTaxPaise + roundOffPaise }
}

export const priceOf = ({ totalPaise, roundOffPaise = 0 }: SupplierReturn): number =>
  totalPaise - roundOffPaise

interface DraftedWith {
  /** Of the very pack that goes back, which its purchase may not tell. */
  batchExpDate?: string | null | undefined
  noteId?: string
}

export function draftReturn(
  shop: Shop,
  sent: SupplierReturnBody,
  { batchExpDate, noteId }: DraftedWith = {},
): Saved<SupplierReturn> {
  const { originalPurchaseBillId, purchaseBillLineId, quantity, reason } = sent
  const { bill, line } = lineOf(shop, originalPurchaseBillId, purchaseBillLineId)
  // Whoever sends a quantity sends goods back, whatever they are worth.
  const { amountPaise, withoutGst = false } = Number(quantity) === 0 ? sent : {}
  const moneyOff = amountPaise ? { amountPaise, withoutGst } : {}
  const worth = worthOf(shop, bill, line, { quantity, ...moneyOff })
  const drafts = supplierReturns(shop).list({ where: { purchaseBillLineId, status: 'DRAFT' } })
  const left = cameMillis(line) - goodsOf(returnsOfLine(shop, bill, line), line)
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
    ...(batchExpDate && { batchExpDate }),
    ...(noteId && { noteId }),
    ...moneyOff,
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
  const { productId, description } = line
  if (!productId) return
  const millis = goodsMillis(note.quantity, line.unitFactor)
  const pack = { batchNo: line.batchNo, batchExpDate: note.batchExpDate ?? line.batchExpDate }
  const left = leftOf(shop, productId, pack)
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
  const packs = packsOf(shop, productId, pack)
  const moves = takenAnywhere(shop, { productId, godownId: bill.godownId, millis }).flatMap(
    ({ godownId, millis: part }) => drawFrom(packs, part).map((taken) => ({ ...taken, godownId })),
  )
  // The average price is that of the goods that stayed.
  const unclaimedPaise = claimOf(shop, bill) === null ? 0 : taxOf(note.taxes)
  const pricePaise = bill.reverseCharge ? priceOf(note) : note.taxableAmountPaise
  const costPaise = 0 - (pricePaise + unclaimedPaise)
  bookStock(
    shop,
    note.id,
    moves.map((taken, at) => ({
      ...taken,
      productId,
      type: 'RETURN_OUT',
      millis: -taken.millis,
      movedOn: indiaDay(note.debitNoteDate),
      costPaise: at === 0 ? costPaise : 0,
    })),
  )
}

/** What stayed here has cost less. Tells whether so much of it is still in stock. */
function makeCheaper(
  shop: Shop,
  note: Saved<SupplierReturn>,
  bill: Saved<PurchaseBill>,
  productId: string,
): boolean {
  const unclaimedPaise = claimOf(shop, bill) === null ? 0 : taxOf(note.taxes)
  const paise = note.taxableAmountPaise + unclaimedPaise
  const movedOn = indiaDay(note.debitNoteDate)
  if (heldOn(shop, productId, movedOn).paise < paise) return false
  const cheaper = { productId, movedOn, millis: 0, costPaise: 0 - paise }
  bookStock(shop, note.id, [{ ...cheaper, type: 'RETURN_OUT' }])
  return true
}

/** The goods leave, and less is owed, in one step. All of a note has one number. */
export function issueReturn(shop: Shop, id: string): Saved<SupplierReturn> {
  const draft = supplierReturns(shop).get(id)
  if (draft.status === 'ISSUED') return draft
  checkNotCancelled(draft)
  let number: string | null = null
  for (const row of rowsOfNote(shop, draft)) number = issueRow(shop, row, number).debitNoteNumber
  return supplierReturns(shop).get(id)
}

function issueRow(
  shop: Shop,
  draft: Saved<SupplierReturn>,
  number: string | null,
): Saved<SupplierReturn> {
  const { id } = draft
  const { bill, line } = lineOf(shop, draft.originalPurchaseBillId, draft.purchaseBillLineId)
  const worth = worthOf(shop, bill, line, draft)
  const debitNoteDate = nowText(shop)
  checkYearOpen(shop, debitNoteDate)
  const isFromBuyer =
    draft.isWarranty === true && !(line.productId && isBackInStock(shop, line.productId, draft))
  const note = { ...draft, ...worth, debitNoteDate }
  const isGain =
    Boolean(draft.amountPaise && line.productId) &&
    !makeCheaper(shop, note, bill, line.productId ?? '')
  if (!draft.amountPaise && !isFromBuyer) moveOut(shop, note, bill, line)
  const debitNoteNumber =
    number ?? giveNumber(shop, { documentType: 'debit-note', id, date: debitNoteDate })
  return supplierReturns(shop).change(id, {
    ...worth,
    status: 'ISSUED',
    debitNoteNumber,
    debitNoteDate,
    ...(isFromBuyer && { isFromBuyer }),
    ...(isGain && { isGain }),
    contactId: bill.contactId,
    vendorName: bill.vendorName,
  })
}

/** Of an issued return the goods are back in the shop, and owed for. */
export function cancelReturn(
  shop: Shop,
  id: string,
  withdrawReason: string | null,
): Saved<SupplierReturn> {
  const note = supplierReturns(shop).get(id)
  if (note.status === 'CANCELLED') return note
  for (const row of rowsOfNote(shop, note)) {
    if (row.status === 'ISSUED') {
      checkYearOpen(shop, row.debitNoteDate)
      forgetCredit(shop, row.id)
      if (!row.isFromBuyer) bringBack(shop, row)
    }
    supplierReturns(shop).change(row.id, {
      status: 'CANCELLED',
      isFromBuyer: false,
      withdrawReason,
    })
  }
  return supplierReturns(shop).get(id)
}

function bringBack(shop: Shop, note: Saved<SupplierReturn>): void {
  const { originalPurchaseBillId, purchaseBillLineId, serialNumbers } = note
  const { line } = lineOf(shop, originalPurchaseBillId, purchaseBillLineId)
  const { productId } = line
  if (!productId) return
  // The supplier may have sold the repaired piece to the shop again: it would be here twice.
  const here = products(shop).get(productId).tracksSerials
    ? serialNumbers.find((serialNo) => isInStock(shop, { productId, serialNo }))
    : undefined
  if (here) refuse(409, 'SERIAL_KNOWN', `${here} is in stock already.`)
  bookSerials(shop, note.id, [])
  bookStock(shop, note.id, [])
}
