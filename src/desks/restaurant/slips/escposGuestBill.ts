/*
 * Turns a finished guest bill into printer bytes for paper of the given width. The figures arrive
 * ready in paise and are only formatted here, so nothing on the slip is summed again. The order of
 * calls is the order on paper, and centring holds until it is switched off.
 */
import { amount } from '#/devices/print/amount'
import { drawnSlip } from '#/devices/print/drawnSlip'
import { FEED_AND_CUT, INITIALISE } from '#/devices/print/escpos'
import { kotTime } from './kotTime'
import type { GuestBillSlip } from './slip'

/** What a table owes, to look at before it pays. */
export const escposGuestBill = (bill: GuestBillSlip, paperMm: number): Promise<Uint8Array> =>
  drawnSlip((slip) => {
    slip.raw(...INITIALISE)
    slip.centre(true)
    slip.bold(() => {
      slip.text(bill.shopName)
      slip.text('BILL')
    })
    slip.centre(false)
    slip.pair(bill.where, kotTime(bill.at))
    if (bill.bringTo) slip.text(`To: ${bill.bringTo}`)
    slip.rule()
    for (const { name, qty, amountPaise } of bill.lines) {
      // The name has a line to itself, so a long one cannot crowd the quantity and amount below
      // it.
      slip.text(name)
      slip.pair(`  ${qty}`, amount(amountPaise))
    }
    slip.rule()
    slip.pair('Subtotal', amount(bill.subtotalPaise))
    if (bill.discountPaise > 0) slip.pair('Discount', `-${amount(bill.discountPaise)}`)
    if (bill.serviceChargePaise > 0) slip.pair('Service charge', amount(bill.serviceChargePaise))
    slip.pair('GST', amount(bill.taxPaise))
    // Rounding may go either way, so only zero hides it, and the amount brings its own sign.
    if (bill.roundOffPaise !== 0) slip.pair('Round off', amount(bill.roundOffPaise))
    slip.bold(() => slip.large(() => slip.pair('TOTAL', `Rs.${amount(bill.totalPaise)}`)))
    slip.rule()
    slip.centre(true)
    if (bill.promisesTaxInvoice) slip.text('Tax invoice follows on payment')
    slip.text('Thank you')
    slip.raw(...FEED_AND_CUT)
  }, paperMm)
