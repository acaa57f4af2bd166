/*
 * Answers for tax deducted or collected at source and for interest on overdue bills. The two tax
 * reports share daysOf for their period, and the interest routes share one range of rates, whether
 * for the shop or for a single customer. Input is checked here before a core function sees it.
 */
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import { tcsReport, tdsReport } from '../../core/books/heldBack'
import { chargeInterest, interestOverdue, setInterestRate } from '../../core/books/lateInterest'
import type { Days } from '../../core/books/voucher'
import { yearUpTo } from '../../core/books/years'
import { daysAsked } from '../../core/figures/periods'
import { contacts } from '../../core/parties/parties'
import { area } from '../../frame/area'
import { readInput } from '../../frame/input'
import { may } from '../../frame/rights'
import type { Shop } from '../../frame/shop'

/** Without dates, the financial year so far. */
function daysOf(shop: Shop, query: { from?: string; to?: string }): Days {
  // One date is enough to leave the default, and daysAsked then gets the query as it came,
  // together with the present time.
  return query.from || query.to
    ? daysAsked(query, shop.db.now())
    : yearUpTo(indiaDay(shop.db.now()))
}

/** No court grants more. */
const rate = z.int().min(0).max(6000)

export const answers = area({
  module: 'accounting',
  answers: {
    'GET /accounting/tds': may('finance.read', ({ shop, query }) =>
      tdsReport(
        shop,
        readInput(z.enum(['payable', 'receivable']), query.direction),
        daysOf(shop, query),
      ),
    ),
    'GET /accounting/tcs': may('finance.read', ({ shop, query }) =>
      tcsReport(
        shop,
        readInput(z.enum(['collected', 'paid']), query.direction),
        daysOf(shop, query),
      ),
    ),
    'GET /accounting/interest-overdue': may('finance.read', ({ shop }) => interestOverdue(shop)),
    'PUT /accounting/interest-overdue/settings': may('finance.write', ({ shop, body }) => {
      // Rates are whole basis points from 0 to 6000, so 1500 is 15 % and 60 % is the most that
      // passes.
      setInterestRate(shop, body(z.object({ defaultRateBps: rate })).defaultRateBps)
    }),
    'PUT /accounting/interest-overdue/parties/{id}': may(
      'finance.write',
      ({ shop, params, body }) => {
        // Null is let through beside the numbers and is stored as it is. It differs from 0, which
        // is a rate that charges nothing. A body without the field is refused.
        const { rateBps } = body(z.object({ rateBps: rate.nullable() }))
        contacts(shop).change(params.id, { interestRateBps: rateBps })
      },
    ),
    'POST /accounting/interest-overdue/debit-note': may('finance.write', ({ shop, body }) => {
      const { id } = chargeInterest(shop, body(z.object({ invoiceId: z.string() })).invoiceId)
      return { id }
    }),
  },

  deeds: {
    'changed the shop’s settings': ['PUT /accounting/interest-overdue/settings'],
    'changed what a customer is charged': ['PUT /accounting/interest-overdue/parties/{id}'],
    'issued a debit note': ['POST /accounting/interest-overdue/debit-note'],
  },
})
