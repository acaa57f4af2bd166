/*
 * Serves the auction desk over HTTP: lists sales, sells lots, changes rates, cancels sales, shows
 * the rate board and makes buyers' bills. Each route names the right it needs, reads its input
 * through a schema and hands the work to the core functions. Sales go out through saleAnswers, so
 * a changed sale has the same shape as one in the list.
 */
import { z } from 'zod'
import { makeBill, billInput, buyerDay, previewBill } from '#server/core/mandi/makeBill'
import { rateBoard } from '#server/core/mandi/rateBoard'
import { saleAnswers } from '#server/core/mandi/saleAnswers'
import { CANCELLED_BILLS_INDEX, newestSales, saleStateOf } from '#server/core/mandi/saleList'
import type { Sale } from '#server/core/mandi/sales'
import { cancelSale, changeRate, rateInput, saleInput, sellLot } from '#server/core/mandi/sell'
import { area } from '#server/frame/area'
import type { Call } from '#server/frame/area'
import { text } from '#server/frame/input'
import { pageAt } from '#server/frame/pages'
import type { Saved } from '#server/frame/records'
import { evenLater, evenLaterTold, may } from '#server/frame/rights'

/**
 * Wraps one sale in a list for saleAnswers and unwraps the answer. It passes true where the list
 * passes can('billing.write'), which holds because its callers all sit behind that right.
 */
const answerOf = ({ shop }: Pick<Call, 'shop'>, sale: Saved<Sale>) =>
  saleAnswers(shop, [sale], true)[0]

export const answers = area({
  tables: CANCELLED_BILLS_INDEX,
  answers: {
    'GET /mandi/sales': may('billing.read', ({ shop, query, can }) => {
      // One day serves as both ends of the range; without a day in the query, both ends stay
      // undefined.
      const asked = { from: query.day, to: query.day, state: saleStateOf(query.status) }
      const { items, pagination } = pageAt(query, (place) => newestSales(shop, asked, place))
      return { items: saleAnswers(shop, items, can('billing.write')), pagination }
    }),
    'POST /mandi/lots/{id}/sales': evenLater('billing.write', (call) =>
      answerOf(call, sellLot(call.shop, call.params.id, call.body(saleInput))),
    ),
    'PATCH /mandi/sales/{id}/rate': may('billing.write', (call) => {
      const sent = call.body(rateInput)
      const answer = answerOf(call, changeRate(call.shop, call.params.id, sent))
      // Why it was put right is asked for those who look the change up later.
      const subject = [answer?.buyerName, sent.reason].filter(Boolean).join(' · ')
      // A missing name or reason drops out together with its dot, and if both are missing nothing
      // is logged.
      if (subject) call.log({ subject })
      return answer
    }),
    'POST /mandi/sales/{id}/cancel': evenLaterTold('billing.write', (call) =>
      answerOf(
        call,
        cancelSale(call.shop, call.params.id, call.body(z.object({ reason: text(300) })).reason),
      ),
    ),
    'GET /mandi/rate-board': may('billing.read', ({ shop, query }) => rateBoard(shop, query.day)),

    'POST /mandi/buyer-bills/preview': may('billing.write', ({ shop, body }) =>
      previewBill(shop, body(buyerDay)),
    ),
    'POST /mandi/buyer-bills': may('billing.write', ({ shop, body, only }) => {
      // The owner check is handed over as a function, so it runs when makeBill calls it and not
      // for every bill.
      const { id: invoiceId } = makeBill(shop, body(billInput), () => only('owner'))
      return { invoiceId }
    }),
  },

  deeds: {
    'sold a lot at the auction': ['POST /mandi/lots/{id}/sales'],
    'changed an auction rate': ['PATCH /mandi/sales/{id}/rate'],
    'cancelled an auction sale': ['POST /mandi/sales/{id}/cancel'],
    'made a buyer’s bill': ['POST /mandi/buyer-bills'],
  },
})
