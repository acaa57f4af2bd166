/*
 * Maps the routes of sales orders, their advances and the advance vouchers to functions of the
 * core modules. Each handler stands inside may with the right or rights it is for, reads its input
 * through a schema where it takes a body, and leaves the work to the core. Routes that change an
 * order in place answer with it through sentOrder, so the client gets its new state without a
 * second call; the conversion to an invoice answers with what billOrder returns. The keys under
 * deeds repeat the route strings, so a renamed route has to be renamed there too.
 */
import { z } from 'zod'
import { confirmedReason } from '../../core/settings/confirmed'
import { checkSeen } from '../../core/changes/edits'
import { noteVersion } from '../../core/changes/history'
import { keepInBooks } from '../../core/books/books'
import { ADVANCE_INDEX, giveAdvanceBack, paidDebtsOf } from '../../core/orders/advances'
import { advanceTaxSource } from '../../core/orders/advanceTax'
import { applyForgotten } from '../../core/orders/moneyForBills'
import {
  applyOrderAdvance,
  billOrder,
  cancelOrder,
  changeOrder,
  listedOrder,
  moveOrder,
  orderChange,
  orderInput,
  orders,
  sentOrder,
  takeOrderAdvance,
  writeOrder,
} from '../../core/orders/salesOrders'
import { receiptVoucherFile, refundVoucherFile } from '../../core/orders/voucherFile'
import { seedOrders } from '../../demo/seedOffers'
import { area } from '../../frame/area'
import { paise } from '../../frame/input'
import { newestPage } from '../../frame/pages'
import { may } from '../../frame/rights'

// Runs once, when this module is first loaded: importing the file is what hands the source to the
// books.
keepInBooks(advanceTaxSource)

/**
 * Taking an advance needs both fields, and a sum of at least one paisa. Giving one back uses the
 * same schema as a partial, so either may be left out there.
 */
const advanceInput = z.object({
  amountPaise: paise.min(1),
  source: z.enum(['CASH', 'UPI', 'CARD', 'BANK', 'CHEQUE']),
})

export const answers = area({
  tables: ADVANCE_INDEX,
  seed: seedOrders,
  everyMinute: applyForgotten,
  answers: {
    'GET /sales-orders': may('billing.read', ({ shop, query }) => {
      const { items, pagination } = newestPage(query, orders(shop), {
        contactId: query.contactId,
      })
      // Just the orders of the page go through listedOrder, not the whole table.
      return { items: items.map((one) => listedOrder(shop, one)), pagination }
    }),
    'POST /sales-orders': may('billing.write', ({ shop, body }) =>
      sentOrder(shop, writeOrder(shop, body(orderInput))),
    ),
    'GET /sales-orders/{id}': may('billing.read', ({ shop, params }) =>
      sentOrder(shop, orders(shop).get(params.id)),
    ),
    'PATCH /sales-orders/{id}': may('billing.write', ({ shop, params, body, header }) => {
      // Comes before the change, so that the header is held against the order as it stood before
      // this edit. If it throws, the body is not read and nothing is changed.
      checkSeen(shop, orders(shop), params.id, header('X-Base-Version'))
      return sentOrder(shop, changeOrder(shop, params.id, body(orderChange)))
    }),
    'POST /sales-orders/{id}/step': may('billing.write', ({ shop, params, body }) =>
      sentOrder(shop, moveOrder(shop, params.id, body(z.object({ step: z.string() })).step)),
    ),
    'POST /sales-orders/{id}/cancel': may('billing.write', (call) => {
      // Read before cancelOrder is called, so a call that fails here leaves the order as it was.
      const reason = confirmedReason(call, 'cancel')
      return sentOrder(call.shop, cancelOrder(call.shop, call.params.id, reason))
    }),
    'POST /sales-orders/{id}/convert-to-invoice': may('billing.write', ({ shop, params }) =>
      billOrder(shop, params.id),
    ),
    'POST /sales-orders/{id}/advance': may('payments.write', (call) => {
      const { shop, params, body } = call
      // This returns the payment and not the order. The payment goes to noteVersion as its
      // original state, and the order is then read anew for the answer.
      const payment = takeOrderAdvance(shop, params.id, body(advanceInput))
      noteVersion(call, 'payment', 'original', payment)
      return sentOrder(shop, orders(shop).get(params.id))
    }),
    'POST /sales-orders/{id}/apply-advance': may('payments.write', ({ shop, params, body }) => {
      // A body without invoiceId is valid; applyOrderAdvance then gets undefined and has to find
      // the bill itself.
      const { invoiceId } = body(z.object({ invoiceId: z.string().optional() }))
      return sentOrder(shop, applyOrderAdvance(shop, params.id, invoiceId))
    }),
    'GET /advances/{id}/give-back': may(['billing.read', 'payments.read'], ({ shop, params }) => ({
      paidDebtsPaise: paidDebtsOf(shop, params.id),
    })),
    'POST /advances/{id}/give-back': may('billing.refund', ({ shop, params, body }) => ({
      amountPaise: giveAdvanceBack(shop, params.id, body(advanceInput.partial())),
    })),
    'GET /advance-vouchers/{id}/pdf': may(['billing.read', 'payments.read'], ({ shop, params }) =>
      receiptVoucherFile(shop, params.id),
    ),
    'GET /advance-vouchers/refund/{id}/pdf': may(
      ['billing.read', 'payments.read'],
      ({ shop, params }) => refundVoucherFile(shop, params.id),
    ),
  },

  deeds: {
    'took an order': ['POST /sales-orders'],
    'changed an order': ['PATCH /sales-orders/{id}', 'POST /sales-orders/{id}/step'],
    'cancelled an order': ['POST /sales-orders/{id}/cancel'],
    'made a bill from an order': ['POST /sales-orders/{id}/convert-to-invoice'],
    'took an advance': ['POST /sales-orders/{id}/advance'],
    'gave an advance back': ['POST /advances/{id}/give-back'],
    'used an advance on a bill': ['POST /sales-orders/{id}/apply-advance'],
  },
})
