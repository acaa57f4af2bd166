/*
 * Books what a delivery app pays out as up to two payments of the app's contact: the money that
 * reached the bank together with the tax held back, and the commission, which is spent as an
 * expense and set off. recordPayout runs takePaid first and keepCommission after it, then adds up
 * the allocations of both into the settlement that it returns.
 */
import { z } from 'zod'
import { APP_PLATFORMS } from '#/desks/restaurant/rules/deliveryApps'
import type { PayoutSettlement } from '#/desks/restaurant/types/apps'
import { bps, day, paise, text } from '../../frame/input'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { withTax } from '../expenses/input'
import { oldestDue, setOff } from '../expenses/setOff'
import { takeMoney } from '../held/takeMoney'
import { allocate } from '../payments/apply'
import { payments, type Payment } from '../payments/payments'
import { deliveryApps } from './deliveryApps'

export const payoutInput = z.object({
  platform: z.enum(APP_PLATFORMS),
  payoutDate: day,
  netPaise: paise,
  commissionPaise: paise.optional(),
  commissionGstRateBps: bps.optional(),
  tdsPaise: paise.optional(),
  reference: text(64).optional(),
  bankAccountId: text(100).optional(),
})

/** Under which the restaurant finds it among its expenses. */
const COMMISSION = 'Aggregator commission'

type Payout = z.output<typeof payoutInput>

/** What reached the bank, with the tax that the app has kept back from it. */
function takePaid(shop: Shop, contactId: string, payout: Payout): Saved<Payment> | null {
  const { netPaise, tdsPaise = 0, payoutDate, reference = null, bankAccountId } = payout
  // The tax held back counts as paid: 90000 in the bank and 100 of tax make a payment of 90100.
  const amountPaise = netPaise + tdsPaise
  // A payout can be commission alone, and then no empty payment is booked.
  if (amountPaise === 0) return null
  const money = { contactId, amountPaise, reference, bankAccountId, source: 'BANK' as const }
  const payment = takeMoney(shop, {
    ...money,
    receivedOn: payoutDate,
    ...(tdsPaise > 0 && { tdsPaise, tdsSection: '194-O' }),
  })
  const due = oldestDue(shop, money)
  // With nothing due, the payment is returned as it was taken. Otherwise the one from allocate is
  // needed, because recordPayout reads its allocations and what stayed unapplied.
  return due.length > 0 ? allocate(shop, payment.id, due) : payment
}

/**
 * Its commission is no money that came: it is spent, and pays the app's bills all the same. So the bank has the
 * one figure of its statement.
 */
function keepCommission(shop: Shop, contactId: string, payout: Payout): Saved<Payment> | null {
  const { commissionPaise = 0, commissionGstRateBps = 0, payoutDate, platform } = payout
  if (commissionPaise === 0) return null
  const { gstin } = deliveryApps(shop).get(platform)
  // The expense is the commission with its tax, while the GST details carry the commission before
  // tax, and are given only when the app has a GSTIN.
  const { totalPaise } = withTax(shop, commissionPaise, commissionGstRateBps)
  const { paymentId } = setOff(shop, {
    category: COMMISSION,
    contactId,
    amountPaise: totalPaise,
    reference: payout.reference ?? COMMISSION,
    day: payoutDate,
    gst: gstin
      ? { taxablePaise: commissionPaise, gstRateBps: commissionGstRateBps, vendorGstin: gstin }
      : undefined,
  })
  return paymentId ? payments(shop).get(paymentId) : null
}

export function recordPayout(shop: Shop, payout: Payout) {
  const { contactId } = deliveryApps(shop).get(payout.platform)
  const taken = [takePaid(shop, contactId, payout), keepCommission(shop, contactId, payout)].filter(
    (payment) => payment !== null,
  )
  // Net, tax and commission that are all zero or left out end here.
  if (taken.length === 0) refuse(422, 'NOTHING_PAID', 'Type what the app has paid.')
  const settled = taken.flatMap(({ allocations }) => allocations)
  // A bill that both payments reach counts once in billsSettled, though both amounts are in
  // settlesPaise.
  const settlement: PayoutSettlement = {
    settlesPaise: settled.reduce((sum, { amountPaise }) => sum + amountPaise, 0),
    billsSettled: new Set(settled.map(({ invoiceId }) => invoiceId)).size,
    advancePaise: taken.reduce((sum, payment) => sum + payment.unappliedAmountPaise, 0),
  }
  return { payments: taken, settlement }
}
