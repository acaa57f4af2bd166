import { z } from 'zod'
import { keepInBooks } from '../../core/books/books'
import { confirmedReason } from '../../core/settings/confirmed'
import { supplierReturnSource } from '../../core/purchases/returnBooks'
import { type SupplierReturn, supplierReturns } from '../../core/purchases/returns'
import { cancelReturn, draftReturn, issueReturn } from '../../core/purchases/sendBack'
import { area } from '../../frame/area'
import { quantity, text } from '../../frame/input'
import { newestPage } from '../../frame/pages'
import type { Saved } from '../../frame/records'
import { may } from '../../frame/rights'

keepInBooks(supplierReturnSource)

const goods = z.object({
  originalPurchaseBillId: z.string(),
  purchaseBillLineId: z.string(),
  quantity,
  reason: text(120),
  serialNumbers: z.array(z.string().max(60)).max(1000).optional(),
})

/** The note bears the rate of the bill that it belongs to, so no rate has to be looked at again. */
const sent = (note: Saved<SupplierReturn>) => ({ ...note, requiresReview: false })

export const answers = area({
  module: 'purchases',
  answers: {
    'GET /debit-notes': may('purchases.read', ({ shop, query }) => {
      const where = { status: query.status, originalPurchaseBillId: query.purchaseBillId }
      const { items, pagination } = newestPage(query, supplierReturns(shop), where, 100)
      return { debitNotes: items.map(sent), meta: pagination }
    }),
    'POST /debit-notes': may('purchases.write', ({ shop, body }) =>
      sent(draftReturn(shop, body(goods))),
    ),
    'POST /debit-notes/{id}/issue': may('purchases.write', ({ shop, params }) =>
      sent(issueReturn(shop, params.id)),
    ),
    'POST /debit-notes/{id}/cancel': may('purchases.write', (call) => {
      const { shop, params } = call
      const isIssued = supplierReturns(shop).get(params.id).status === 'ISSUED'
      const reason = isIssued ? confirmedReason(call, 'cancel') : null
      return sent(cancelReturn(shop, params.id, reason))
    }),
  },

  deeds: {
    'started a return to a supplier': ['POST /debit-notes'],
    'sent goods back to a supplier': ['POST /debit-notes/{id}/issue'],
    'cancelled a return to a supplier': ['POST /debit-notes/{id}/cancel'],
  },
})
