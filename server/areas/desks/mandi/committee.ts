/*
 * Answers the requests for the mandi's day summary, the farmers' payouts, the market fee and the
 * committee's forms. The handlers hold no sums of their own: they read the query or body, pass it
 * to a core function and return its result. Reports over a span of days get it from daysAsked,
 * which takes the query and the shop's own clock. The rights differ by what a route shows or
 * moves, so a new route needs its own choice.
 */
import { z } from 'zod'
import { mandiSummary } from '#server/core/mandi/summary'
import { aamadForm } from '#server/core/mandi/committee/aamad'
import { collectionList } from '#server/core/mandi/committee/collection'
import { feeReturn } from '#server/core/mandi/committee/feeReturn'
import { hisabPatrak } from '#server/core/mandi/committee/hisab'
import { kharidBills } from '#server/core/mandi/committee/kharid'
import { farmerPayInput } from '#server/core/mandi/farmerMoney'
import { marketFeeAccount, payMarketFee } from '#server/core/mandi/marketFee'
import { mandiPayouts, payoutFile, payoutsPaid } from '#server/core/mandi/payouts'
import { tds194qYear } from '#server/core/mandi/tds194q'
import { daysAsked } from '#server/core/figures/periods'
import { area } from '#server/frame/area'
import { text } from '#server/frame/input'
import { may } from '#server/frame/rights'

/** The forms of the market committee tell of bills, of pattis and of what was paid. */
const FORMS = ['reports.read', 'purchases.read'] as const

/**
 * Marking payouts as paid takes between 1 and 5000 numbers in one request, so an empty list is
 * refused before payoutsPaid runs.
 */
export const answers = area({
  answers: {
    'GET /mandi/summary': may('billing.read', ({ shop }) => mandiSummary(shop.whole)),

    'GET /mandi/payouts': may('purchases.read', ({ shop }) => mandiPayouts(shop)),
    // It names whole account numbers.
    'GET /mandi/payouts/file': may('banking.write', ({ shop }) => payoutFile(shop)),

    'POST /mandi/payouts/paid': may('purchases.write', ({ shop, body }) =>
      payoutsPaid(shop, body(z.object({ numbers: z.array(text(40)).min(1).max(5000) })).numbers),
    ),

    'GET /mandi/market-fee': may(FORMS, ({ shop, query }) =>
      marketFeeAccount(shop, daysAsked(query, shop.db.now())),
    ),
    'POST /mandi/market-fee/payments': may('finance.write', ({ shop, body, log }) => {
      // The entry is named before the payment is tried, so this line has already run when
      // payMarketFee refuses, as it does for a sum above what is owed.
      log({ type: 'MARKET_FEE_PAID' })
      return payMarketFee(shop, body(farmerPayInput))
    }),

    'GET /mandi/collection-list': may(FORMS, ({ shop }) => collectionList(shop)),
    'GET /mandi/forms/aamad': may(FORMS, ({ shop, query }) =>
      aamadForm(shop, daysAsked(query, shop.db.now())),
    ),
    'GET /mandi/forms/kharid-bills': may(FORMS, ({ shop, query }) =>
      kharidBills(shop, daysAsked(query, shop.db.now())),
    ),
    'GET /mandi/forms/hisab-patrak': may(FORMS, ({ shop, query }) =>
      hisabPatrak(shop, daysAsked(query, shop.db.now())),
    ),
    'GET /mandi/forms/market-fee-return': may(FORMS, ({ shop, query }) =>
      feeReturn(shop, query.month ?? ''),
    ),
    'GET /mandi/tds-194q': may(FORMS, ({ shop }) => tds194qYear(shop)),
    // The national market has no link for agents' own programs yet.
    'GET /mandi/enam': may(FORMS, () => ({ available: false })),
  },

  deeds: {
    'recorded what the bank paid farmers': ['POST /mandi/payouts/paid'],
    'paid the market fee': ['POST /mandi/market-fee/payments'],
  },
})
