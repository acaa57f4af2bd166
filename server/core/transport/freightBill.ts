import { z } from 'zod'
import { CHARGE_WORDS } from '../../../src/desks/transport/rules/lrWords'
import { CHARGE_KEYS } from '../../../src/desks/transport/rules/lorryReceipt'
import { takenAtBookingPaise } from '../../../src/desks/transport/rules/lrMoney'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { type Bill, bills, changeDraft } from '../bills/bills'
import type { LineInput } from '../bills/input'
import { makeDraft } from '../bills/makeDraft'
import { followBills } from '../bills/followers'
import { collectedOn, paymentsTakenFor } from '../fleet/toPay'
import { allocate, payments, takePayment } from '../payments'
import { freightService } from './freightService'
import { billedPartyOf, forwardChargeTerms, freightRateBps, isReverse } from './freightTax'
import { liveBillOf, lorryReceipts, type Receipt, receiptsWith } from './lorryReceipts'

/** Each can come to six lines, and a bill has at most a thousand. */
const MOST_RECEIPTS = 150

export const freightBillInput = z.object({ ids: z.array(z.string()) })

const FREIGHT_SAC = '996511'
/** The bill's fields for places are shorter than a receipt's. */
const LONGEST_PLACE = 40

function linesOf(shop: Shop, lr: Receipt, reverse: boolean): LineInput[] {
  const service = freightService(shop)
  const taxed = {
    ...{ quantity: '1', priceIncludesTax: false },
    gstRateBps: freightRateBps(shop, service, reverse),
  }
  const tradeFields = {
    lrNo: lr.number,
    ...(lr.weightKg && { loadWeight: `${lr.weightKg} kg` }),
    fromPlace: lr.fromPlace.slice(0, LONGEST_PLACE),
    toPlace: lr.toPlace.slice(0, LONGEST_PLACE),
  }
  const freight = service
    ? { serviceItemId: service.id, description: lr.goodsDescription }
    : { description: 'Freight', hsnCode: FREIGHT_SAC }
  const sac = service?.sacCode ?? FREIGHT_SAC
  // They are part of carrying the goods, and taxed as that is.
  const charges = CHARGE_KEYS.flatMap((key) => {
    const unitPricePaise = lr[key]
    if (!unitPricePaise) return []
    const note = key === 'otherChargePaise' && lr.otherChargeNote
    const description = note || CHARGE_WORDS[key]
    return { ...taxed, unitPricePaise, description, hsnCode: sac, tradeFields: { lrNo: lr.number } }
  })
  return [{ ...taxed, ...freight, unitPricePaise: lr.freightPaise, tradeFields }, ...charges]
}

/** One bill names one party, and either the party pays the GST on all of it or the transporter does. */
function checkTogether(shop: Shop, receipts: readonly Receipt[]): void {
  if (new Set(receipts.map(billedPartyOf)).size > 1) {
    refuse(
      409,
      'LR_PARTIES',
      'A freight bill is for one party. Pick the lorry receipts of one party.',
    )
  }
  if (new Set(receipts.map((lr) => isReverse(shop, lr))).size > 1) {
    refuse(
      409,
      'LR_GST_PAYERS',
      'On some of these lorry receipts the party pays the GST, on others you do. Make a freight bill for each.',
    )
  }
}

function checkFree(shop: Shop, lr: Saved<Receipt>): void {
  if (lr.status === 'CANCELLED') refuse(409, 'LR_CANCELLED', 'This lorry receipt is cancelled')
  if (liveBillOf(shop, lr)) {
    refuse(409, 'LR_BILLED', `${lr.number} is on a freight bill already.`)
  }
}

function contentsOf(shop: Shop, receipts: readonly Receipt[]) {
  const [first] = receipts
  if (!first) return refuse(422, 'NOTHING_PICKED', 'Pick at least one lorry receipt.')
  const reverse = isReverse(shop, first)
  const lines = receipts.flatMap((lr) => linesOf(shop, lr, reverse))
  const reverseCharge = reverse && lines.some(({ gstRateBps }) => gstRateBps)
  return {
    ...{ contactId: billedPartyOf(first), reverseCharge, lines },
    terms: reverseCharge ? null : forwardChargeTerms(shop),
  }
}

/**
 * Money from the booking, as far as it is not recorded yet: a bill that is made anew takes it over. "Paid" says
 * that all of the freight was taken: what came in at the destination is a part of it.
 */
function recordTaken(shop: Shop, lr: Saved<Receipt>): string[] {
  const recorded = lr.paymentIds
    .map((id) => payments(shop).get(id))
    .reduce((sum, one) => sum + (one.status === 'CANCELLED' ? 0 : one.amountPaise), 0)
  const collected = lr.paymentBasis === 'PAID' ? collectedOn(shop, lr.id) : 0
  const amountPaise = takenAtBookingPaise(lr) - recorded - collected
  const { paidAtBookingMode: source } = lr
  if (amountPaise <= 0 || !source) return lr.paymentIds
  const contactId = billedPartyOf(lr)
  const payment = takePayment(shop, { source, amountPaise, contactId, reference: lr.number })
  return [...lr.paymentIds, payment.id]
}

function bindTo(shop: Shop, invoiceId: string, lr: Saved<Receipt>): void {
  const paymentIds = recordTaken(shop, lr)
  lorryReceipts(shop).change(lr.id, { invoiceId, paymentIds })
}

/** A draft for the party, which somebody looks at and issues. */
export function makeFreightBill(shop: Shop, ids: readonly string[]): { invoiceId: string } {
  if (ids.length > MOST_RECEIPTS) {
    refuse(422, 'TOO_MANY', 'One freight bill takes at most 150 lorry receipts.')
  }
  const receipts = [...new Set(ids)].map((id) => lorryReceipts(shop).get(id))
  for (const lr of receipts) checkFree(shop, lr)
  checkTogether(shop, receipts)
  const { id: invoiceId } = makeDraft(shop, 'FREIGHT', contentsOf(shop, receipts))
  for (const lr of receipts) bindTo(shop, invoiceId, lr)
  return { invoiceId }
}

/** A bill that nobody has issued yet follows the receipts that it is made from. */
export function renewDraft(shop: Shop, { invoiceId }: Saved<Receipt>): void {
  const bill = invoiceId ? bills(shop).find(invoiceId) : null
  if (bill?.status !== 'DRAFT') return
  const receipts = receiptsWith(shop, 'invoiceId', bill.id)
  checkTogether(shop, receipts)
  changeDraft(shop, bill.id, contentsOf(shop, receipts))
  for (const lr of receipts) bindTo(shop, bill.id, lr)
}

/** What was paid at booking and at the destination pays the bill as soon as there is one. */
function applyTaken(shop: Shop, { id: invoiceId }: Saved<Bill>): void {
  const receipts = receiptsWith(shop, 'invoiceId', invoiceId)
  const atBooking = receipts.flatMap(({ paymentIds }) => paymentIds)
  for (const id of [...atBooking, ...paymentsTakenFor(shop, receipts)]) {
    const { unappliedAmountPaise, status } = payments(shop).get(id)
    const amountPaise = Math.min(unappliedAmountPaise, bills(shop).get(invoiceId).balanceDuePaise)
    if (amountPaise > 0 && status !== 'CANCELLED') {
      allocate(shop, id, [{ invoiceId, amountPaise }])
    }
  }
}

followBills((shop, bill, deed) => {
  if (deed === 'issued' && bill.origin === 'FREIGHT') applyTaken(shop, bill)
})
