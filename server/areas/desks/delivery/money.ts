/*
 * Answers requests about the money side of deliveries: month bills, collection, rates and customer
 * wallets. A handler sits behind the right named in `may`, reads a body through a schema imported
 * beside the core function, and hands the work to that function. Bills are made by one call and
 * issued by another, and wallets are put against them by a third. Nothing is held here between
 * calls.
 */
import { isMonth } from '#/billing/calendarDay'
import { monthOf, previousMonth } from '#/desks/delivery/rules/days'
import {
  applyWallets,
  issueMonthBills,
  makeMonthBills,
  toApply,
  toIssue,
  toMake,
} from '#server/core/delivery/billMonth'
import { collectionOf } from '#server/core/delivery/collection'
import { monthBillList } from '#server/core/delivery/monthList'
import { addRate, listRates, rateInput, removeRate } from '#server/core/delivery/rates'
import { todayIn } from '#server/core/delivery/subscriptions'
import {
  payBack,
  payWalletBack,
  takeTopUp,
  topUp,
  walletList,
  walletOn,
} from '#server/core/delivery/wallets'
import { noteVersion } from '#server/core/changes/history'
import { originOf } from '#server/core/documents/originOf'
import { area } from '#server/frame/area'
import { may } from '#server/frame/rights'

/**
 * The keys under `deeds` repeat the route keys under `answers` letter for letter. The routes that
 * write are named there and the GET routes are not, so renaming a write means changing both
 * places.
 */
export const answers = area({
  answers: {
    'GET /delivery/month-bills': may('billing.read', (call) => {
      const { shop, query } = call
      // A missing or malformed month is not refused but replaced by the month before the shop's
      // today. With today at 2027-08-03 and no month asked, the list is for 2027-07.
      const month = isMonth(query.month) ? query.month : previousMonth(monthOf(todayIn(shop)))
      return monthBillList(shop, month, originOf(call))
    }),

    'POST /delivery/month-bills': may('billing.write', ({ shop, body }) =>
      makeMonthBills(shop, body(toMake)),
    ),

    'POST /delivery/month-bills/issue': may('billing.write', (call) =>
      issueMonthBills(call.shop, call.body(toIssue), originOf(call)),
    ),

    'GET /delivery/collection': may('payments.read', ({ shop, query }) =>
      collectionOf(shop, query.route),
    ),

    'GET /delivery/rates': may('billing.read', ({ shop, query }) => ({
      items: listRates(shop, query.productId),
    })),

    'POST /delivery/rates': may('catalog.write', ({ shop, body }) =>
      addRate(shop, body(rateInput)),
    ),

    'DELETE /delivery/rates/{id}': may('catalog.write', ({ shop, params }) => {
      // The answer is null, so a caller who wants the remaining rates has to ask for the list
      // again.
      removeRate(shop, params.id)
      return null
    }),

    'GET /delivery/wallets': may('payments.read', ({ shop }) => walletList(shop)),

    'GET /delivery/wallets/{contactId}': may('payments.read', ({ shop, params }) =>
      walletOn(shop, params.contactId),
    ),

    'POST /delivery/wallets/top-up': may('payments.write', (call) => {
      const { shop, body } = call
      const payment = takeTopUp(shop, body(topUp))
      // Needs the payment that `takeTopUp` returns, so it can't come before it.
      noteVersion(call, 'payment', 'original', payment)
      // Read after the top-up, so the wallet sent back includes it. `contactId` may be absent from
      // a payment's type, hence the fallback.
      return walletOn(shop, payment.contactId ?? '')
    }),

    'POST /delivery/wallets/{contactId}/pay-back': may(
      'payments.write',
      ({ shop, params, body }) => {
        payWalletBack(shop, params.contactId, body(payBack))
        return walletOn(shop, params.contactId)
      },
    ),

    'POST /delivery/wallets/apply': may('payments.write', (call) =>
      applyWallets(call.shop, call.body(toApply), originOf(call)),
    ),
  },

  deeds: {
    'made the month’s bills for deliveries': ['POST /delivery/month-bills'],
    'issued the month’s bills for deliveries': ['POST /delivery/month-bills/issue'],
    'set a new price for deliveries': ['POST /delivery/rates'],
    'took back a new price for deliveries': ['DELETE /delivery/rates/{id}'],
    'took money for a delivery wallet': ['POST /delivery/wallets/top-up'],
    'paid a delivery wallet back': ['POST /delivery/wallets/{contactId}/pay-back'],
    'put wallets against the bills for deliveries': ['POST /delivery/wallets/apply'],
  },
})
