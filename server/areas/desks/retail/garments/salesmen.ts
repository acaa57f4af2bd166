/*
 * Serves what salesmen earn, what they were paid and what was sold by attribute. Routes check a
 * right, parse the input and pass the shop to the shared commission code together with `SALESMEN`,
 * which tells that code whose commission is meant. Routes that show or pay everybody's commission
 * first go through `everybodys`, which stops a member limited to his own sales. The file routes
 * compute their figures with the same functions as the screen routes, so both agree for the same
 * days.
 */
import { z } from 'zod'
import { ATTRIBUTE_KEYS, ATTRIBUTES } from '#/desks/retail/garments/rules/attributes'
import type { CommissionRate } from '#/desks/retail/garments/rates/client'
import { SALESMEN_FILE } from '#/desks/retail/garments/rules/earnedFiles'
import { categories } from '#server/core/items/categories'
import { payCommission } from '#server/core/commission/pay'
import { type RateNow, ratesNow, removeRate, setRate } from '#server/core/commission/rates'
import { daysAsked } from '#server/core/figures/periods'
import { attributeFile, salesmanBillsFile, earnedFile } from '#server/core/garments/commissionFiles'
import { salesByAttribute } from '#server/core/garments/salesByAttribute'
import {
  myCommission,
  SALESMEN,
  salesmanBills,
  salesmanPayouts,
  salesmanSheet,
} from '#server/core/garments/salesmen'
import { seedGarments } from '#server/demo/seedGarments'
import { fileAsked } from '#server/core/reports/askedFile'
import { area } from '#server/frame/area'
import { bps, paise, readInput } from '#server/frame/input'
import { refuse } from '#server/frame/refusal'
import { everyMember, may } from '#server/frame/rights'
import type { Shop } from '#server/frame/shop'

type Query = Record<string, string | undefined>

/**
 * A rate may name a person, a category or both. One that names neither is refused here, before
 * anything is looked up.
 */
const rateInput = z
  .object({ userId: z.string().optional(), categoryId: z.string().optional(), rateBps: bps })
  .refine(({ userId, categoryId }) => userId ?? categoryId, {
    error: 'Pick a person or a category, and the %',
  })

/**
 * At least one paisa has to be paid. Whether that much is due is left to `payCommission`.
 */
const settlement = z.object({
  userId: z.string(),
  amountPaise: paise.min(1),
  paymentSource: z.enum(['CASH', 'UPI', 'BANK']),
})

/**
 * Days are reckoned from the shop's own clock, not the machine's, so a test that moves the clock
 * moves the period too.
 */
const daysOf = (shop: Shop, query: Query) => daysAsked(query, shop.db.now())

/** Commission of everybody, whoever may see their own sales alone does not see. */
const everybodys = (shop: Shop): Shop =>
  shop.isLimited ? refuse(403, 'OWN_ONLY', 'You see your own commission only.') : shop

/**
 * Gives the id back when it belongs to a member of this business, and otherwise refuses with 404,
 * so that no rate is set for a stranger. The query's `:business` is not passed here; `shop.row`
 * has to supply it.
 */
const memberOf = (shop: Shop, userId: string): string =>
  shop.row('SELECT 1 FROM members WHERE business_id = :business AND user_id = :userId', { userId })
    ? userId
    : refuse(404, 'NOT_FOUND', 'Team member not found')

/**
 * Turns a stored rate into what the screen gets. A null person or category is left out of the
 * answer rather than sent as null, and a rate without `rateBps` goes out as 0.
 */
function sentRate(shop: Shop, { id, personId, groupId, ...rate }: RateNow): CommissionRate {
  const category = groupId ? categories(shop).get(groupId) : null
  return {
    id,
    ...(personId && { userId: personId }),
    ...(category && { category: { id: category.id, name: category.name } }),
    rateBps: 'rateBps' in rate ? rate.rateBps : 0,
  }
}

/** What salesmen earn, and what was sold of which brand. */
export const answers = area({
  seed: seedGarments,
  answers: {
    'GET /garments/commission-rates': may('finance.read', ({ shop }) => ({
      items: ratesNow(shop, SALESMEN).map((rate) => sentRate(shop, rate)),
    })),
    'PUT /garments/commission-rates': may('finance.write', ({ shop, body }) => {
      const { userId, categoryId, rateBps } = body(rateInput)
      // Looked up before the rate is set, because the parent decides where it is stored. With
      // Kurtas below Women, a rate sent for Kurtas is set for Women.
      const category = categoryId ? categories(shop).get(categoryId) : null
      const rate = setRate(shop, SALESMEN, {
        personId: userId ? memberOf(shop, userId) : null,
        // Goods of a sub-category earn what is said of the one above it.
        groupId: category ? (category.parentId ?? category.id) : null,
        rateBps,
      })
      // Built from what `setRate` returns and not from what was sent, so the screen learns which
      // category the rate was set for.
      return sentRate(shop, rate)
    }),
    'DELETE /garments/commission-rates/{id}': may('finance.write', ({ shop, params }) =>
      removeRate(shop, SALESMEN, params.id),
    ),

    'GET /garments/commission': may('finance.read', ({ shop, query }) =>
      salesmanSheet(everybodys(shop), daysOf(shop, query)),
    ),
    'GET /garments/commission/export': may(
      'finance.read',
      async ({ shop, query }) => {
        // The days come from the file request and go into the sheet and the file alike; `daysOf`
        // is not used here.
        const asked = await fileAsked(shop, query)
        const sheet = salesmanSheet(everybodys(shop), asked.days)
        return earnedFile(shop, { ...SALESMEN_FILE, ...sheet }, asked)
      },
      (_, file) => file,
    ),
    'GET /garments/commission/bills': may('finance.read', ({ shop, query }) =>
      salesmanBills(everybodys(shop), daysOf(shop, query), query.userId),
    ),
    'GET /garments/commission/bills/export': may(
      'finance.read',
      async ({ shop, query }) => {
        const asked = await fileAsked(shop, query)
        // Without a `userId` in the query, undefined is passed on, just as on the screen route.
        const sheet = salesmanBills(everybodys(shop), asked.days, query.userId)
        return salesmanBillsFile(shop, sheet, asked)
      },
      (_, file) => file,
    ),
    'GET /garments/commission/payouts': may('finance.read', ({ shop, query }) => ({
      items: salesmanPayouts(everybodys(shop), query.userId),
    })),
    'GET /garments/commission/mine': everyMember(({ shop, user, query }) =>
      myCommission(shop, user.id, daysOf(shop, query)),
    ),
    'POST /garments/commission/settle': may('finance.write', ({ shop, body, log }) => {
      // The route speaks of a user, the commission code of a person. The remaining fields, amount
      // and source, pass through unchanged.
      const { userId: personId, ...paid } = body(settlement)
      // The right to write finance is not enough for a limited member: `everybodys` refuses him
      // before any money is booked.
      const payout = payCommission(everybodys(shop), SALESMEN, { personId, ...paid })
      // Logged after the payment, so one that throws leaves no entry.
      log({
        summary: 'paid a commission',
        amountPaise: paid.amountPaise,
        subject: SALESMEN.nameOf(shop, personId),
      })
      return payout
    }),

    'GET /garments/sales-by-attribute': may('reports.read', ({ shop, query }) => ({
      items: salesByAttribute(
        shop,
        daysOf(shop, query),
        readInput(z.enum(ATTRIBUTE_KEYS), query.groupBy),
      ),
    })),
    'GET /garments/sales-by-attribute/export': may(
      'reports.read',
      async ({ shop, query }) => {
        const asked = await fileAsked(shop, query)
        // An unknown or missing `groupBy` falls back to the first attribute, whereas the screen
        // route refuses it. The whole attribute goes to the file and its key to the figures, so
        // the two cannot differ.
        const by = ATTRIBUTES.find(({ key }) => key === query.groupBy) ?? ATTRIBUTES[0]
        return attributeFile(shop, by, salesByAttribute(shop, asked.days, by.key), asked)
      },
      (_, file) => file,
    ),
  },

  deeds: {
    'paid commission': ['POST /garments/commission/settle'],
    'changed a commission rule': [
      'PUT /garments/commission-rates',
      'DELETE /garments/commission-rates/{id}',
    ],
  },
})
