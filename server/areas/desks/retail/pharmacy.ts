/*
 * Answers the pharmacy requests: registers of scheduled medicines on screen and as files, the
 * day's summary, goods near their expiry, and the fridge log. Small readers turn the query into a
 * period and a list of schedules and fetch the rows; the screen route and its export call the same
 * reader, so both show the same rows. The handlers do little more than check input and pass it on,
 * while the reckoning lies in the core modules. Each route names the rights it asks for.
 */
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import { DRUG_SCHEDULES } from '#/desks/retail/pharmacy/rules/registerRows'
import type { Days } from '#server/core/books/voucher'
import { daysAsked, monthOf } from '#server/core/figures/periods'
import { controlledStock } from '#server/core/pharmacy/controlledStock'
import { addReading, fridgeLog } from '#server/core/pharmacy/fridgeLog'
import { h1Return } from '#server/core/pharmacy/h1Return'
import { markShortExpiry, nearExpiry, nearExpiryCounts } from '#server/core/pharmacy/nearExpiry'
import { refillsDue } from '#server/core/pharmacy/refills'
import {
  controlledFile,
  freeGoodsFile,
  h1File,
  purchaseFile,
  saleFile,
} from '#server/core/pharmacy/registerFiles'
import {
  freeGoods,
  scheduledPurchases,
  sentPurchase,
} from '#server/core/pharmacy/scheduledPurchases'
import { byPharmacist, scheduledSales, sentSale } from '#server/core/pharmacy/scheduledSales'
import { wholeBook } from '#server/core/pharmacy/wholeBook'
import { fileAsked } from '#server/core/reports/askedFile'
import { draftExpiryReturns } from '#server/core/purchases/expiryReturns'
import { area } from '#server/frame/area'
import { month, quantity, readInput, text, wholeNumber } from '#server/frame/input'
import { evenLater, may } from '#server/frame/rights'
import type { Shop } from '#server/frame/shop'

type Query = Record<string, string | undefined>

/** Those that have to be accounted for tablet by tablet, and those whose purchases are on record. */
const COUNTED = ['X', 'NDPS'] as const
const BOUGHT = ['H1', ...COUNTED] as const

/**
 * The shop's own clock is passed along, so a period that depends on today can be tested at a set
 * time.
 */
const daysOf = (shop: Shop, query: Query): Days => daysAsked(query, shop.db.now())

/** The schedules that were asked for: one, or all that the register holds. */
const schedulesOf = <Held extends string>(
  held: readonly [Held, ...Held[]],
  { schedule }: Query,
): readonly Held[] => (schedule ? [readInput(z.enum(held), schedule)] : held)

/**
 * Spread into an array because the register route goes over the rows twice, once for the items and
 * once for the tally by pharmacist.
 */
const salesOf = (shop: Shop, query: Query) => [
  ...scheduledSales(wholeBook(shop), daysOf(shop, query), schedulesOf(DRUG_SCHEDULES, query)),
]
const stockOf = (shop: Shop, query: Query) =>
  controlledStock(wholeBook(shop), daysOf(shop, query), schedulesOf(COUNTED, query))
const purchasesOf = (shop: Shop, query: Query) =>
  [...scheduledPurchases(shop, daysOf(shop, query), schedulesOf(BOUGHT, query))].map(sentPurchase)
/**
 * The month comes as year and month, and its first day is added to make a full date: 2026-12
 * becomes 2026-12-01, from which the whole month is taken.
 */
const monthAsked = (query: Query): Days => monthOf(`${readInput(month, query.month)}-01`)

/**
 * The range is -40.0 to 60.0 degrees in tenths, so 601 is refused. The time may carry an offset
 * such as +05:30 as well as Z.
 */
const reading = z.object({
  tempTenths: z.int().min(-400).max(600),
  readAt: z.iso.datetime({ offset: true }),
  fridgeName: text(60).optional(),
  note: text(200).optional(),
})

/**
 * A batch without a quantity is returned with all its remaining stock.
 */
const returned = z.object({
  items: z
    .array(z.object({ batchId: z.string(), quantity: quantity.optional() }))
    .min(1)
    .max(500),
  reason: text(120).optional(),
})

/** Whoever sells medicines keeps their registers; prices stand in none of them. */
const GOODS = ['purchases.read', 'inventory.read'] as const
const FRIDGE = ['inventory.write', 'billing.write'] as const

/** The registers that a drug inspector asks a pharmacy for, read from its bills, purchases and stock. */
export const answers = area({
  answers: {
    'GET /pharmacy/schedule-register': may('billing.read', ({ shop, query }) => {
      // Read once and used for both parts, so the tally cannot disagree with the rows beside it.
      const sales = salesOf(shop, query)
      return { items: sales.map(sentSale), byPharmacist: byPharmacist(sales) }
    }),
    'GET /pharmacy/schedule-register/export': may(
      'billing.read',
      async ({ shop, query }) =>
        saleFile(
          shop,
          { ...(await fileAsked(shop, query)), schedule: query.schedule },
          salesOf(shop, query).map(sentSale),
        ),
      (_, file) => file,
    ),

    'GET /pharmacy/schedule-register/h1-return': may('billing.read', ({ shop, query }) =>
      h1Return(wholeBook(shop), monthAsked(query)),
    ),
    'GET /pharmacy/schedule-register/h1-return/export': may(
      'billing.read',
      async ({ shop, query }) => {
        // The days are put over whatever `fileAsked` found, so the file is told the same month
        // that its rows are taken from.
        const asked = { ...(await fileAsked(shop, query)), days: monthAsked(query) }
        return h1File(shop, asked, h1Return(wholeBook(shop), asked.days))
      },
      (_, file) => file,
    ),

    'GET /pharmacy/controlled-register': may('billing.read', ({ shop, query }) => ({
      items: stockOf(shop, query),
    })),
    'GET /pharmacy/controlled-register/export': may(
      'billing.read',
      async ({ shop, query }) =>
        controlledFile(shop, await fileAsked(shop, query), stockOf(shop, query)),
      (_, file) => file,
    ),

    'GET /pharmacy/purchase-register': may(GOODS, ({ shop, query }) => ({
      items: purchasesOf(shop, query),
    })),
    'GET /pharmacy/purchase-register/export': may(
      GOODS,
      async ({ shop, query }) =>
        purchaseFile(shop, await fileAsked(shop, query), purchasesOf(shop, query)),
      (_, file) => file,
    ),

    'GET /pharmacy/free-goods': may(GOODS, ({ shop, query }) => ({
      items: freeGoods(shop, daysOf(shop, query)),
    })),
    'GET /pharmacy/free-goods/export': may(
      GOODS,
      async ({ shop, query }) =>
        freeGoodsFile(shop, await fileAsked(shop, query), freeGoods(shop, daysOf(shop, query))),
      (_, file) => file,
    ),

    'GET /pharmacy/summary': may('billing.read', ({ shop }) => {
      // The day is taken in India: at 19:00 UTC the next one has already begun there, and sales
      // would otherwise be counted under the wrong date.
      const today = indiaDay(shop.db.now())
      const sold = [...scheduledSales(shop, { from: today, to: today }, DRUG_SCHEDULES)]
      return {
        nearExpiry: nearExpiryCounts(shop),
        refills: refillsDue(shop),
        schedule: {
          bills: new Set(sold.map(({ invoiceId }) => invoiceId)).size,
          lines: sold.length,
        },
      }
    }),

    'GET /pharmacy/near-expiry': may('inventory.read', ({ shop, query, can }) => ({
      items: nearExpiry(shop, wholeNumber(query.days, 90, 3650), can('reports.read')),
    })),
    'POST /pharmacy/near-expiry/return-drafts': may(
      ['inventory.write', 'purchases.write'],
      ({ shop, body }) => {
        // One reason serves all the drafts of the request.
        const { items, reason = 'Expired or near its date' } = body(returned)
        return { items: draftExpiryReturns(shop, items, reason) }
      },
    ),
    'PUT /pharmacy/batches/{id}/short-expiry': evenLater(
      'inventory.write',
      ({ shop, params, body }) =>
        markShortExpiry(shop, params.id, body(z.object({ on: z.boolean() })).on),
    ),

    'GET /pharmacy/fridge-log': may(['inventory.read', 'billing.read'], ({ shop, query }) =>
      fridgeLog(shop, daysOf(shop, query)),
    ),
    'POST /pharmacy/fridge-log': evenLater(FRIDGE, ({ shop, body }) =>
      addReading(shop, body(reading)),
    ),
  },

  deeds: {
    'drafted returns of expired goods': ['POST /pharmacy/near-expiry/return-drafts'],
    'marked a batch to be sold first': ['PUT /pharmacy/batches/{id}/short-expiry'],
    'wrote down a fridge temperature': ['POST /pharmacy/fridge-log'],
  },
})
