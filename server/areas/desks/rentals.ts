/*
 * Answers the requests of the rentals desk, from stock and bookings through departure and return
 * to deposits, photos, slips and the bill. A handler reads the body through a schema, lets a core
 * function do the change, and most then answer with sentRental, so the sender gets the booking as
 * it stands afterwards. Rights differ by what is touched: billing for bookings, catalog for stock
 * and payments for money. The area also offers names of rentable services and of rentals that are
 * out, and brings its tables and demo data.
 */
import { z } from 'zod'
import type { RentalSlipKind } from '#/desks/rentals/rules/booking'
import type { RentalStatus } from '#/desks/rentals/rules/rental'
import { languageOf } from '#/i18n/languageOf'
import { checkSeen } from '../../core/changes/edits'
import { noteVersion } from '../../core/changes/history'
import { giveBackHeld } from '../../core/held/heldMoney'
import type { Payment } from '../../core/payments/payments'
import {
  bookRental,
  changeRental,
  newRental,
  rentalChange,
  rentalQty,
} from '../../core/rentals/bookRental'
import {
  moveRental,
  penaltyOf,
  quoteInput,
  returnInput,
  returnRental,
  stepInput,
} from '../../core/rentals/moveRental'
import { addPhoto, photoInput, photosOf, RENTAL_PHOTO_INDEX } from '../../core/rentals/photos'
import {
  applyDeposit,
  depositOf,
  rentalBills,
  takeDeposit,
  takeRentAdvance,
} from '../../core/rentals/rentalBills'
import { RENTAL_INDEX, rentals } from '../../core/rentals/rentals'
import { calendarOf, dueBack, rentalPage, sentRental } from '../../core/rentals/sentRental'
import { rentalSlip } from '../../core/rentals/slips'
import { services } from '../../core/items/items'
import { availability, changeStock, stockOf } from '../../core/rentals/stock'
import { contacts } from '../../core/parties/parties'
import { seedRentals } from '../../demo/seedRentals'
import { type Answer, area } from '../../frame/area'
import { day, paise, text } from '../../frame/input'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import { evenLater, evenLaterTold, may } from '../../frame/rights'
import type { Shop } from '../../frame/shop'
import { ADVANCE_SOURCES } from '#/billing/advanceSources'

/**
 * At least one paisa, and a source out of ADVANCE_SOURCES. Deposits and advances need both fields;
 * giving a deposit back uses the partial form.
 */
const money = z.object({
  amountPaise: paise.min(1),
  source: z.enum(ADVANCE_SOURCES.map(([source]) => source)),
})

/**
 * Every field may be left out, so a change can send the seasons alone. Null is a value of its own
 * and differs from a missing field: an ownedQty of null keeps a service out of the rental_new
 * names below. Days are compared as text, which is right for the year-month-day form, and a season
 * of a single day is allowed.
 */
const stockInput = z
  .object({
    ownedQty: rentalQty.nullable(),
    depositPaise: paise.nullable(),
    penaltyPaise: paise.nullable(),
    seasons: z
      .array(
        z
          .object({ label: text(40), from: day, to: day, ratePaise: paise.min(1) })
          .refine(({ from, to }) => from <= to, 'Each season needs a name, two days and a rate'),
      )
      .max(100),
  })
  .partial()

/**
 * The words for the log by the status a rental has after the step. As a Record over RentalStatus,
 * it stops compiling when a new status has no words here.
 */
const STEP_DEEDS: Readonly<Record<RentalStatus, string>> = {
  BOOKED: 'booked goods',
  OUT: 'sent hired goods out',
  RETURNED: 'took hired goods back',
  CANCELLED: 'cancelled a rental booking',
}

/** The booking, with the law's warning where a payment gave one. */
const withWarning = (shop: Shop, id: string, payment: Saved<Payment>) => ({
  ...sentRental(shop, id),
  ...('cashWarning' in payment && { cashWarning: payment.cashWarning }),
})

/**
 * Turns a time from the query into milliseconds. A missing value becomes an empty text, which
 * Date.parse answers with NaN just as it does for nonsense, so both end in the same 400.
 */
function timeIn(sent: string | undefined): number {
  const at = Date.parse(sent ?? '')
  return Number.isFinite(at) ? at : refuse(400, 'BAD_INPUT', 'Say from when until when.')
}

/**
 * The three slip requests differ only in kind. The language is worked out from the query first and
 * handed to the second function beside the call.
 */
const slip = (kind: RentalSlipKind): Answer<'GET /rentals/{id}'> =>
  may(
    'billing.read',
    ({ query }) => languageOf(query.lang),
    ({ shop, params }, language) => rentalSlip(shop, params.id, kind, language),
  )

/**
 * Anchored at both ends and limited to months 01 to 12, so 2026-11 passes while 2026-13, 2026-1
 * and the empty default for a missing month are refused.
 */
const MONTH = /^\d{4}-(0[1-9]|1[0-2])$/

export const answers = area({
  answers: {
    'GET /rentals': may('billing.read', ({ shop, query }) => rentalPage(shop, query)),

    'GET /rentals/due-back': may('billing.read', ({ shop }) => dueBack(shop)),

    'GET /rentals/availability': may('billing.read', ({ shop, query }) => {
      const span = { from: timeIn(query.from), to: timeIn(query.to) }
      return { items: availability(shop, span, query.excludeId) }
    }),

    'GET /rentals/calendar': may('billing.read', ({ shop, query: { month = '' } }) =>
      MONTH.test(month) ? calendarOf(shop, month) : refuse(400, 'BAD_INPUT', 'Pick a month.'),
    ),

    'PUT /rentals/stock/{id}': may('catalog.write', ({ shop, params, body }) =>
      changeStock(shop, params.id, body(stockInput)),
    ),

    'POST /rentals': evenLater('billing.write', ({ shop, body }) =>
      sentRental(shop, bookRental(shop, body(newRental)).id),
    ),

    'GET /rentals/{id}': may('billing.read', ({ shop, params }) => sentRental(shop, params.id)),

    'PATCH /rentals/{id}': evenLater('billing.write', ({ shop, params, body, header }) => {
      // Compares the version the sender last saw before anything is written, so it has to stay
      // ahead of changeRental.
      checkSeen(shop, rentals(shop), params.id, header('X-Base-Version'))
      return sentRental(shop, changeRental(shop, params.id, body(rentalChange)).id)
    }),

    'POST /rentals/{id}/status': evenLaterTold('billing.write', ({ shop, params, body, log }) => {
      // The status is taken from the rental after the move and picks the words for the log: a step
      // to OUT is logged as "sent hired goods out" under the rental's number.
      const { id, number, status } = moveRental(shop, params.id, body(stepInput))
      log({ summary: STEP_DEEDS[status], subject: number })
      return sentRental(shop, id)
    }),

    'POST /rentals/{id}/return': evenLater('billing.write', ({ shop, params, body, log }) => {
      // Goods come back through this request with their own input, where lines say what is back,
      // damaged or missing, but the log words come from the same table as for the other steps.
      const { id, number, status } = returnRental(shop, params.id, body(returnInput))
      log({ summary: STEP_DEEDS[status], subject: number })
      return sentRental(shop, id)
    }),

    'POST /rentals/{id}/return-quote': may('billing.read', ({ shop, params, body }) => ({
      totalPaise: penaltyOf(shop, rentals(shop).get(params.id), body(quoteInput).lines),
    })),

    'POST /rentals/{id}/deposit': evenLater('payments.write', (call) => {
      // The payment itself is noted as the original version in the history, while the answer is
      // the whole booking, with a cash warning added only if the payment carries one.
      const payment = takeDeposit(call.shop, call.params.id, call.body(money))
      noteVersion(call, 'payment', 'original', payment)
      return withWarning(call.shop, call.params.id, payment)
    }),

    'POST /rentals/{id}/advance': evenLater('payments.write', (call) => {
      // Runs like the deposit but records rent paid ahead. The two are kept apart: an advance
      // lowers the bill once it is issued, a deposit only through apply-deposit.
      const payment = takeRentAdvance(call.shop, call.params.id, call.body(money))
      noteVersion(call, 'payment', 'original', payment)
      return withWarning(call.shop, call.params.id, payment)
    }),

    'POST /rentals/{id}/return-deposit': evenLater('payments.write', ({ shop, params, body }) => {
      // Both fields may be missing. With no amount, all that is still held goes back: after 200
      // out of 500 rupees, an empty body returns 300.
      const back = body(money.partial())
      // Fetches the rental first, because its number goes into the reason and its id leads to the
      // deposit.
      const { id, number } = rentals(shop).get(params.id)
      // The reason is set after the spread, so it is the one with the rental's number whatever the
      // body holds.
      giveBackHeld(shop, depositOf(id), { ...back, reason: `Deposit, ${number}` })
      return sentRental(shop, id)
    }),

    'POST /rentals/{id}/apply-deposit': may('payments.write', ({ shop, params }) => {
      // Needs an issued bill. The full booking is read afterwards, so the answer shows the lowered
      // balance and what is still held.
      applyDeposit(shop, params.id)
      return sentRental(shop, params.id)
    }),

    'POST /rentals/{id}/convert-to-invoice': may('billing.write', ({ shop, params }) => ({
      invoiceId: rentalBills.make(shop, [params.id]).id,
    })),

    'GET /rentals/{id}/photos': may('billing.read', ({ shop, params }) => ({
      items: photosOf(shop, params.id),
    })),

    'POST /rentals/{id}/photos': evenLater('billing.write', ({ shop, params, body }) =>
      addPhoto(shop, params.id, body(photoInput)),
    ),

    'GET /rentals/{id}/tag-slip': slip('tag'),
    'GET /rentals/{id}/dispatch-slip': slip('dispatch'),
    'GET /rentals/{id}/return-slip': slip('return'),
  },

  deeds: {
    'changed how far a rental is': ['POST /rentals/{id}/status'],
    'took rented goods back': ['POST /rentals/{id}/return'],
    'booked goods': ['POST /rentals'],
    'changed a rental booking': ['PATCH /rentals/{id}'],
    'changed what is hired out': ['PUT /rentals/stock/{id}'],
    'took a deposit for hired goods': ['POST /rentals/{id}/deposit'],
    'took rent in advance': ['POST /rentals/{id}/advance'],
    'gave a deposit back': ['POST /rentals/{id}/return-deposit'],
    'set a deposit against its bill': ['POST /rentals/{id}/apply-deposit'],
    'made the bill of a rental': ['POST /rentals/{id}/convert-to-invoice'],
    'added a photo of hired goods': ['POST /rentals/{id}/photos'],
  },

  nameables: {
    // Offers only active services with an owned quantity set. A quantity of 0 still counts as
    // rentable; only null leaves a service out.
    rental_new: (shop) =>
      services(shop)
        .list({ where: { isActive: true } })
        .filter(({ id }) => stockOf(shop, id).ownedQty !== null)
        .map(({ id, name }) => ({ id, label: `Rental · ${name}`, productId: id })),
    // Only rentals that are out can be taken back, so those booked, returned or cancelled are not
    // offered.
    rental_return: (shop) =>
      rentals(shop)
        .list({ where: { status: 'OUT' } })
        .map(({ id, number, contactId }) => {
          // The contact may not be found or may have no name. The label then drops that part and
          // is the number alone, without a stray dot.
          const customer = contacts(shop).find(contactId)?.displayName
          return {
            id,
            label: [number, customer].filter(Boolean).join(' · '),
            words: [number],
            contactId,
          }
        }),
  },

  tables: RENTAL_INDEX + RENTAL_PHOTO_INDEX,
  seed: seedRentals,
})
