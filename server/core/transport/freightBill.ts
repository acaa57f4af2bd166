import { isDeepStrictEqual } from 'node:util'
import { z } from 'zod'
import { CHARGE_WORDS } from '#/desks/transport/rules/lrWords'
import { IN_BILL_WORDS } from '#/desks/transport/rules/lrSteps'
import { CHARGE_KEYS } from '#/desks/transport/rules/lorryReceipt'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { type Bill, bills, changeDraft, inputs } from '../bills/bills'
import type { LineInput } from '../bills/input'
import { makeDraft } from '../bills/makeDraft'
import { followBills } from '../bills/followers'
import { paymentsTakenFor } from '../fleet/toPay'
import { allocate, payments } from '../payments'
import { correctTaken, recordTaken } from './bookingMoney'
import { freightService } from './freightService'
import {
  billedPartyOf,
  forwardChargeTerms,
  freightRateBps,
  isReverse,
  placeOfFreight,
} from './freightTax'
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
    quantity: '1',
    priceIncludesTax: false,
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

/** One bill names one party and one place, and either the party pays the GST on all of it or the transporter does. */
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
  if (new Set(receipts.map((lr) => placeOfFreight(shop, lr))).size > 1) {
    refuse(
      409,
      'LR_STATES',
      'These goods were handed over in different states. Make a freight bill for each state.',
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
    contactId: billedPartyOf(first),
    reverseCharge,
    lines,
    placeOfSupplyStateCode: placeOfFreight(shop, first),
    terms: reverseCharge ? null : forwardChargeTerms(shop),
  }
}

function bindTo(shop: Shop, invoiceId: string, lr: Saved<Receipt>): void {
  lorryReceipts(shop).change(lr.id, { invoiceId, paymentIds: recordTaken(shop, lr) })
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

const isLineOf =
  ({ number }: Receipt) =>
  ({ tradeFields }: Pick<LineInput, 'tradeFields'>): boolean =>
    tradeFields?.['lrNo'] === number

/** A bill that nobody has issued yet follows the receipts that it is made from; what else was written on it stays. */
export function followChange({ whole: shop }: Shop, before: Receipt, lr: Saved<Receipt>): void {
  correctTaken(shop, before, lr)
  const bill = lr.invoiceId ? bills(shop).find(lr.invoiceId) : null
  if (bill?.status !== 'DRAFT') return
  const receipts = receiptsWith(shop, 'invoiceId', bill.id)
  const billed = new Set(
    receipts.map((one) =>
      [billedPartyOf(one), isReverse(shop, one), placeOfFreight(shop, one)].join(' '),
    ),
  )
  if (billed.size > 1) refuse(409, 'LR_BILLED', IN_BILL_WORDS)
  const [was, is] = [contentsOf(shop, [before]), contentsOf(shop, [lr])]
  const { lines } = inputs(shop).get(bill.id)
  const at = lines.findIndex(isLineOf(lr))
  if (at >= 0 && !isDeepStrictEqual(was, is)) {
    const others = lines.filter((line) => !isLineOf(lr)(line))
    changeDraft(shop, bill.id, { ...is, lines: others.toSpliced(at, 0, ...is.lines) })
  }
  bindTo(shop, bill.id, lr)
}

/** A receipt whose lines were taken off the bill still waits for one: nobody would ever be billed for it. */
function releaseMissing(shop: Shop, { id, lines }: Saved<Bill>): void {
  const receipts = receiptsWith(shop, 'invoiceId', id)
  const missing = receipts.filter((lr) => !lines.some(isLineOf(lr)))
  // Where no line names a receipt, they were written anew for all of them.
  if (missing.length === receipts.length) return
  for (const lr of missing) lorryReceipts(shop).change(lr.id, { invoiceId: null })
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

followBills(({ whole: shop }, bill, deed) => {
  if (bill.origin !== 'FREIGHT' || deed === 'cancelled') return
  releaseMissing(shop, bill)
  if (deed === 'issued') applyTaken(shop, bill)
})
