/*
 * Answers the requests on produce that a buyer gives back: a suggestion for the credit lines, and
 * passing a credit note on to the farmers.
 */
import { z } from 'zod'
import { creditPass, passCredit } from '#server/core/mandi/creditPass'
import { suggestCredit } from '#server/core/mandi/suggestCredit'
import { area } from '#server/frame/area'
import { quantity } from '#server/frame/input'
import { may } from '#server/frame/rights'

/**
 * The list may be empty and holds at most 1000 lines.
 */
const produceBack = z.object({
  invoiceId: z.string(),
  lines: z.array(z.object({ originalInvoiceLineId: z.string(), quantity })).max(1000),
})

/**
 * One path serves both looking and passing on: GET needs billing.read, POST needs purchases.write.
 */
export const answers = area({
  answers: {
    'POST /mandi/credit-suggest': may('billing.read', ({ shop, body }) => {
      const { invoiceId, lines } = body(produceBack)
      return { lines: suggestCredit(shop, invoiceId, lines) }
    }),
    'GET /mandi/credit-notes/{id}/pass': may('billing.read', ({ shop, params }) =>
      creditPass(shop, params.id),
    ),
    'POST /mandi/credit-notes/{id}/pass': may('purchases.write', ({ shop, params }) =>
      passCredit(shop, params.id),
    ),
  },

  deeds: {
    'passed a buyer’s credit on to the farmers': ['POST /mandi/credit-notes/{id}/pass'],
  },
})
