/*
 * Takes back goods of a bill and bills others for them in one request. The body is read first,
 * because the further rights a caller needs depend on what it holds, and the exchange runs only
 * after they have been checked.
 */
import { z } from 'zod'
import { paymentInput } from '#server/core/payments/take'
import { exchange } from '#server/core/till/exchange'
import { area } from '#server/frame/area'
import { quantity, text } from '#server/frame/input'
import { may } from '#server/frame/rights'

/**
 * Compares by value, so "0" and "0.0" are both refused.
 */
const some = quantity.refine((sent) => Number(sent) > 0, 'Type a quantity above zero.')

const exchangeInput = z.object({
  originalInvoiceId: z.string(),
  returnLines: z
    .array(z.object({ originalInvoiceLineId: z.string(), quantity: some }))
    .min(1)
    .max(1000),
  newBill: z.object({
    contactId: z.string(),
    lines: z
      .array(z.object({ productId: z.string(), quantity: some }))
      .min(1)
      .max(1000),
  }),
  reason: text(120),
  /** How the customer pays the rest on the spot. */
  paidBy: paymentInput.shape.source.optional(),
  creditOverrideReason: text(240).optional(),
})

export const answers = area({
  answers: {
    'POST /exchanges': may('billing.adjust', (call) => {
      call.may('billing.write')
      const sent = call.body(exchangeInput)
      // Taking money on the spot needs a right of its own, which an exchange without payment does
      // not ask for.
      if (sent.paidBy) call.may('payments.write')
      if (sent.creditOverrideReason) call.only('owner')
      const result = exchange(call.shop, sent)
      // Logs the new bill's whole value, not the difference: ₹1,050 out for ₹840 back is logged as
      // 105,000 paise.
      call.log({ amountPaise: result.newBillPaise })
      return result
    }),
  },

  deeds: { 'exchanged goods of a bill': ['POST /exchanges'] },
})
