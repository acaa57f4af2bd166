import { z } from 'zod'
import type { MoreWhy } from '#/desks/transport/rules/lorryReceipt'
import { IN_BILL_WORDS } from '#/desks/transport/rules/lrSteps'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import { followBills, followNotes } from '../bills/followers'
import type { Contents } from '../deskBills/contents'
import { DeskBills } from '../deskBills/DeskBills'
import { payFrom } from '../deskBills/payFrom'
import { paymentsTakenFor } from '../fleet/toPay'
import { correctTaken, recordTaken } from './bookingMoney'
import { freightContents, ORIGIN } from './freightContents'
import { billedPartyOf, isReverse, placeOfFreight } from './freightTax'
import { isBilledOtherwise, lorryReceipts, type Receipt, receiptsWith } from './lorryReceipts'

export const freightBillInput = z.object({ ids: z.array(z.string()) })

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

function write(shop: Shop, receipts: readonly [Saved<Receipt>, ...Saved<Receipt>[]]): Contents {
  if (receipts.some(({ status }) => status === 'CANCELLED')) {
    refuse(409, 'LR_CANCELLED', 'This lorry receipt is cancelled')
  }
  checkTogether(shop, receipts)
  return freightContents(shop, receipts)
}

export const freightBills = new DeskBills<Receipt>({
  origin: ORIGIN,
  records: lorryReceipts,
  nameOf: ({ number }) => number,
  placeOf: (shop, contactId, [lr]) => placeOfFreight(shop, lr, contactId),
  write,
})

/** With what was paid at booking and at the destination: what was over of it once is there when the bill asks for more. */
function payWithFreight({ whole: shop }: Shop, { id, origin }: Saved<Bill>): void {
  const receipts = origin === ORIGIN ? receiptsWith(shop, 'invoiceId', id) : []
  const atBooking = receipts.flatMap(({ paymentIds }) => paymentIds)
  payFrom(shop, id, [...atBooking, ...paymentsTakenFor(shop, receipts)])
}

followNotes(payWithFreight)
followBills((shop, bill, deed) => {
  if (deed === 'issued' || deed === 'changed') payWithFreight(shop, bill)
})

export function makeFreightBill(shop: Shop, ids: readonly string[]): { invoiceId: string } {
  const { id: invoiceId } = freightBills.make(shop, ids)
  for (const lr of receiptsWith(shop, 'invoiceId', invoiceId)) recordTaken(shop, lr)
  return { invoiceId }
}

/** A bill that nobody has issued yet follows the receipts that it is made from. */
export function followChange(
  { whole: shop }: Shop,
  before: Receipt,
  lr: Saved<Receipt>,
  moreWhy?: MoreWhy,
): void {
  const bill = freightBills.billOf(shop, lr)
  // A GSTIN that was added since lowers the bill, and nothing of what was paid.
  if (isBilledOtherwise(before, lr))
    correctTaken(shop, before, lr, { hasBill: bill !== null, moreWhy })
  if (bill?.status !== 'DRAFT') return
  const billed = new Set(
    receiptsWith(shop, 'invoiceId', bill.id).map((one) =>
      [billedPartyOf(one), isReverse(shop, one), placeOfFreight(shop, one)].join(' '),
    ),
  )
  if (billed.size > 1) refuse(409, 'LR_BILLED', IN_BILL_WORDS)
  freightBills.follow(shop, lr)
}
