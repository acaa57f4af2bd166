/*
 * Answers the requests of the dairy desk: milk prices, milk collected, farmers' dues, and the
 * payment cycles that settle them. An answer names the right it needs, has the input checked
 * against the schemas at the top, and leaves the work to the dairy core, whose records are mostly
 * turned into their sent form on the way out. Milk and dues are written first; a cycle then
 * gathers them for a span of days and can be paid, unpaid or cancelled.
 */
import { z } from 'zod'
import { languageOf } from '#/i18n/languageOf'
import { indiaDay } from '#/billing/indiaDay'
import {
  MILK_TYPES,
  MOST_ML,
  MOST_PRICE_PAISE,
  MOST_TENTHS,
  PAY_SOURCES,
  quoteFor,
  SHIFTS,
} from '#/desks/mandi/dairy/rules/milk'
import { unmatchEntry } from '#server/core/banking/reconcile'
import { keepInBooks } from '#server/core/books/books'
import { MILK_INDEX, milkCycleSource, milkSource, paidVoucherOf } from '#server/core/dairy/books'
import {
  cancelCycle,
  cycles,
  makeCycles,
  payable,
  payCycle,
  sentCycle,
  unpayCycle,
} from '#server/core/dairy/cycles'
import {
  addDue,
  addMilk,
  dayTotal,
  milkOn,
  openDues,
  pricesOf,
  savePrices,
  sentDue,
  sentMilk,
  voidDue,
  voidMilk,
} from '#server/core/dairy/milk'
import { milkStatement, paymentSheet } from '#server/core/dairy/papers'
import { seedDairy } from '#server/demo/seedDairy'
import { area } from '#server/frame/area'
import { day, paise, quantity, readInput, text, wholeNumber } from '#server/frame/input'
import { pageOf } from '#server/frame/pages'
import { evenLater, evenLaterTold, may } from '#server/frame/rights'

// Runs once, when the module is first loaded, so the books have both sources before any answer
// here is called.
keepInBooks(milkSource, milkCycleSource)

/**
 * Whole paise. 0 is allowed, for a shop that does not buy one kind of milk; milk of a kind with
 * both prices at 0 is then refused.
 */
const price = z.int().min(0).max(MOST_PRICE_PAISE)
const prices = z.object({
  cowFatPaise: price,
  cowSnfPaise: price,
  buffaloFatPaise: price,
  buffaloSnfPaise: price,
})

/**
 * The lists in the milk rules hold entries whose first part is the value that is sent, so only
 * that part goes into the enum.
 */
const milkType = z.enum(MILK_TYPES.map(([type]) => type))
/**
 * Fat and SNF come in tenths of a percent, so 42 is 4.2%. 0 is refused.
 */
const tenths = z.int().min(1).max(MOST_TENTHS)

/**
 * Without ratePaise the rate is worked out from the shop's prices; with it, the sent rate is kept.
 */
const newMilk = z.object({
  farmerContactId: text(100),
  collectedOn: day,
  shift: z.enum(SHIFTS.map(([shift]) => shift)),
  milkType,
  litresMl: z.int().min(1).max(MOST_ML),
  fatTenths: tenths,
  snfTenths: tenths,
  ratePaise: paise.optional(),
  note: text(120).optional(),
})

/**
 * billRef may be just the last digits of a bill's number. A due of 0 is refused, since it would
 * ask for nothing.
 */
const newDue = z.object({
  farmerContactId: text(100),
  kind: z.enum(['FEED', 'DEDUCT']),
  itemName: text(80),
  amountPaise: paise.min(1),
  quantity: quantity.optional(),
  billRef: text(40).optional(),
  note: text(120).optional(),
})

/**
 * Shared by the two voids and the cancelling of a cycle: none of them goes through without a few
 * words on why.
 */
const reason = z.object({ reason: text(120).min(3) })
const status = z.enum(['MADE', 'PAID', 'CANCELLED'])

/**
 * Falls back to today in India, which at 20:00 UTC is already the next date. An empty string
 * counts as not sent, but a malformed day goes to the check and is not replaced by today.
 */
const dayOr = (sent: string | undefined, now: number): string =>
  sent ? readInput(day, sent) : indiaDay(now)

/**
 * Milk and dues go through evenLater or evenLaterTold, while whatever touches a cycle needs a
 * plain may. Each route that writes is named a second time under deeds, as the same string, so a
 * path changed in one place must be changed in the other.
 */
export const answers = area({
  tables: MILK_INDEX,
  answers: {
    'GET /dairy/settings': may('billing.read', ({ shop }) => pricesOf(shop)),
    'PUT /dairy/settings': evenLaterTold('purchases.write', ({ shop, body, header }) =>
      savePrices(shop, body(prices), header('X-Base-Version')),
    ),
    'GET /dairy/quote': may('billing.read', ({ shop, query }) =>
      quoteFor(pricesOf(shop), {
        milkType: readInput(milkType, query.milkType),
        litresMl: wholeNumber(query.litresMl, 1, MOST_ML),
        fatTenths: wholeNumber(query.fatTenths, 1, MOST_TENTHS),
        snfTenths: wholeNumber(query.snfTenths, 1, MOST_TENTHS),
      }),
    ),
    'GET /dairy/day': may('billing.read', ({ shop, query }) =>
      dayTotal(shop, dayOr(query.date, shop.db.now())),
    ),
    'GET /dairy/collections': may('billing.read', ({ shop, query }) => ({
      items: milkOn(shop, dayOr(query.date, shop.db.now()))
        .filter(({ voidedAt }) => query.status === 'all' || voidedAt === null)
        .map((entry) => sentMilk(shop, entry)),
    })),
    'POST /dairy/collections': evenLater('billing.write', ({ shop, body }) =>
      addMilk(shop, body(newMilk)),
    ),
    'POST /dairy/collections/{id}/void': evenLaterTold('billing.write', ({ shop, params, body }) =>
      voidMilk(shop, params.id, body(reason).reason),
    ),

    'GET /dairy/entries': may('billing.read', ({ shop }) => ({
      items: openDues(shop).map(({ due, leftPaise }) => sentDue(shop, due, leftPaise)),
    })),
    'POST /dairy/entries': evenLater('billing.write', ({ shop, body }) =>
      addDue(shop, body(newDue)),
    ),
    'POST /dairy/entries/{id}/void': evenLaterTold('billing.write', ({ shop, params, body }) =>
      voidDue(shop, params.id, body(reason).reason),
    ),

    'GET /dairy/cycles/preview': may('billing.read', ({ shop, query }) => ({
      items: payable(shop, dayOr(query.upto, shop.db.now())).map(
        ({ milkIds: _milk, recoveries: _dues, periodFrom: _from, ...row }) => row,
      ),
    })),
    'GET /dairy/cycles': may('billing.read', ({ shop, query }) => {
      // A status is checked only when one is sent; without it cycles of every status are listed.
      const asked = query.status ? { where: { status: readInput(status, query.status) } } : {}
      const page = pageOf(query, cycles(shop).list({ ...asked, newestFirst: true }))
      // The page is cut first, so only the cycles on it are turned into their sent form. The other
      // fields of the page pass through unchanged.
      return { ...page, items: page.items.map((cycle) => sentCycle(shop, cycle)) }
    }),
    'GET /dairy/cycles/sheet': may(
      'billing.read',
      ({ query }) => languageOf(query.lang),
      ({ shop, query }, language) =>
        paymentSheet(shop, readInput(day, query.from), readInput(day, query.to), language),
    ),
    'GET /dairy/cycles/{id}': may('billing.read', ({ shop, params }) =>
      sentCycle(shop, cycles(shop).get(params.id)),
    ),
    'GET /dairy/cycles/{id}/statement': may(
      'billing.read',
      ({ query }) => languageOf(query.lang),
      ({ shop, params }, language) => milkStatement(shop, params.id, language),
    ),
    'POST /dairy/cycles': may('purchases.write', ({ shop, body }) => {
      // Both days belong to the span, so the same day sent twice makes a cycle for that one day.
      const { from, to } = body(z.object({ from: day, to: day }))
      return { items: makeCycles(shop, from, to).map((cycle) => sentCycle(shop, cycle)) }
    }),
    'POST /dairy/cycles/{id}/pay': may('purchases.write', ({ shop, params, body }) => {
      const { source } = body(z.object({ source: z.enum(PAY_SOURCES.map(([one]) => one)) }))
      return sentCycle(shop, payCycle(shop, params.id, { source }))
    }),
    'POST /dairy/cycles/{id}/unpay': may('purchases.write', ({ shop, params }) => {
      // The bank match is let go before the payment is taken back, so that no match is left on a
      // voucher that is gone. The voucher is found from the cycle's id alone.
      unmatchEntry(shop, paidVoucherOf(params.id))
      return sentCycle(shop, unpayCycle(shop, params.id))
    }),
    'POST /dairy/cycles/{id}/cancel': may('purchases.write', ({ shop, params, body }) =>
      sentCycle(shop, cancelCycle(shop, params.id, body(reason).reason)),
    ),
  },

  deeds: {
    'changed the milk prices': ['PUT /dairy/settings'],
    'wrote down milk': ['POST /dairy/collections'],
    'took back an entry of milk': ['POST /dairy/collections/{id}/void'],
    'wrote down a farmer’s due': ['POST /dairy/entries'],
    'took back a farmer’s due': ['POST /dairy/entries/{id}/void'],
    'made payment cycles for milk': ['POST /dairy/cycles'],
    'paid a farmer for milk': ['POST /dairy/cycles/{id}/pay'],
    'took back what a farmer was paid for milk': ['POST /dairy/cycles/{id}/unpay'],
    'cancelled a payment cycle': ['POST /dairy/cycles/{id}/cancel'],
  },

  seed: seedDairy,
})
