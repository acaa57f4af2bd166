import { z } from 'zod'
import { CHARGE_WORDS } from '#/desks/transport/rules/lrWords'
import { IN_BILL_WORDS } from '#/desks/transport/rules/lrSteps'
import { CHARGE_KEYS } from '#/desks/transport/rules/lorryReceipt'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import type { Contents, DeskLine } from '../deskBills/contents'
import { DeskBills } from '../deskBills/DeskBills'
import { payFrom } from '../deskBills/payFrom'
import { paymentsTakenFor } from '../fleet/toPay'
import { correctTaken, recordTaken } from './bookingMoney'
import { freightService } from './freightService'
import {
  billedPartyOf,
  forwardChargeTerms,
  freightRateBps,
  isReverse,
  placeOfFreight,
} from './freightTax'
import { lorryReceipts, type Receipt, receiptsWith } from './lorryReceipts'

export const freightBillInput = z.object({ ids: z.array(z.string()) })

const FREIGHT_SAC = '996511'
/** The bill's fields for places are shorter than a receipt's. */
const LONGEST_PLACE = 40

function linesOf(shop: Shop, lr: Saved<Receipt>, reverse: boolean): DeskLine[] {
  const service = freightService(shop)
  const taxed = {
    of: lr.id,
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

function write(shop: Shop, receipts: readonly Saved<Receipt>[]): Contents {
  if (receipts.some(({ status }) => status === 'CANCELLED')) {
    refuse(409, 'LR_CANCELLED', 'This lorry receipt is cancelled')
  }
  checkTogether(shop, receipts)
  const [first] = receipts
  const reverse = isReverse(shop, first!)
  const lines = receipts.flatMap((lr) => linesOf(shop, lr, reverse))
  const reverseCharge = reverse && lines.some(({ gstRateBps }) => gstRateBps)
  return {
    contactId: billedPartyOf(first!),
    reverseCharge,
    lines,
    placeOfSupplyStateCode: placeOfFreight(shop, first!),
    terms: reverseCharge ? null : forwardChargeTerms(shop),
  }
}

const freightBills = new DeskBills<Receipt>({
  origin: 'FREIGHT',
  records: lorryReceipts,
  nameOf: ({ number }) => number,
  write,
  // What was paid at booking and at the destination.
  issued: (shop, { id }, receipts) => {
    const atBooking = receipts.flatMap(({ paymentIds }) => paymentIds)
    payFrom(shop, id, [...atBooking, ...paymentsTakenFor(shop, receipts)])
  },
})

const keepTaken = (shop: Shop, lr: Saved<Receipt>): void =>
  void lorryReceipts(shop).change(lr.id, { paymentIds: recordTaken(shop, lr) })

export function makeFreightBill(shop: Shop, ids: readonly string[]): { invoiceId: string } {
  const { id: invoiceId } = freightBills.make(shop, ids)
  for (const lr of receiptsWith(shop, 'invoiceId', invoiceId)) keepTaken(shop, lr)
  return { invoiceId }
}

/** A bill that nobody has issued yet follows the receipts that it is made from. */
export function followChange({ whole: shop }: Shop, before: Receipt, lr: Saved<Receipt>): void {
  correctTaken(shop, before, lr)
  const bill = freightBills.billOf(shop, lr)
  if (bill?.status !== 'DRAFT') return
  const billed = new Set(
    receiptsWith(shop, 'invoiceId', bill.id).map((one) =>
      [billedPartyOf(one), isReverse(shop, one), placeOfFreight(shop, one)].join(' '),
    ),
  )
  if (billed.size > 1) refuse(409, 'LR_BILLED', IN_BILL_WORDS)
  freightBills.follow(shop, lr)
  keepTaken(shop, lr)
}
