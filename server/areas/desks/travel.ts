/*
 * Answers the requests of the travel desk: listing, booking and cancelling journeys, and billing
 * them to the customer or, for commission, to the supplier. Input is checked here, and the work is
 * done by the travel core, which gets the shop as its first argument. A booking can have two
 * bills, one in customerBills and one in commissionBills, and their states are looked up
 * separately.
 */
import { z } from 'zod'
import { languageOf } from '#/i18n/languageOf'
import {
  MOST_PASSENGERS,
  planOf,
  SHORTEST_RECEIPT,
  TOUR_RATES,
  TRAVEL_KINDS,
} from '#/desks/travel/rules/booking'
import {
  billCommission,
  billCustomer,
  book,
  bookings,
  cancelBooking,
  commissionBills,
  shownBookings,
  withPhone,
  customerBills,
} from '../../core/travel/bookings'
import { travelSlip } from '../../core/travel/slip'
import { seedTravel } from '../../demo/seedTravel'
import { area } from '../../frame/area'
import { day, text } from '../../frame/input'
import { found, pageOf } from '../../frame/pages'
import { refuse } from '../../frame/refusal'
import { evenLater, may } from '../../frame/rights'

/**
 * This is 2 crore rupees, and it holds for fare, fee and commission singly, not for their sum.
 */
const MOST_PAISE = 2_000_000_000
/**
 * Zero is allowed: a booking may have no fare and no fee and still earn a commission.
 */
const paise = z.int().min(0).max(MOST_PAISE)

/**
 * passThrough must be sent, since it decides how the fare is taxed. gstRateBps may be missing, and
 * when given has to be one of TOUR_RATES.
 */
const newBooking = z.object({
  contactId: text(100).optional(),
  customerName: text(200),
  customerPhone: text(20).optional(),
  kind: z.enum(TRAVEL_KINDS.map(([kind]) => kind)),
  description: text(200),
  supplier: text(80).optional(),
  pnr: text(30).optional(),
  travelOn: day.optional(),
  passengers: z.int().min(1).max(MOST_PASSENGERS),
  farePaise: paise,
  serviceFeePaise: paise,
  commissionPaise: paise,
  passThrough: z.boolean(),
  receiptNo: text(40).optional(),
  gstRateBps: z.literal(TOUR_RATES).optional(),
  notes: text(200).optional(),
})

/**
 * The route keys are repeated under deeds and must stay the same in both. For the slip, a function
 * of its own works out the language from the query, and the handler gets it as second argument.
 */
export const answers = area({
  answers: {
    'GET /travel/bookings': may('billing.read', ({ shop, query }) =>
      pageOf(
        query,
        shownBookings(shop, query.status).filter(({ number, customerName, pnr, supplier }) =>
          found(query.search, number, customerName, pnr, supplier),
        ),
      ),
    ),

    'GET /travel/bookings/{id}': may('billing.read', ({ shop, params }) => {
      const booking = bookings(shop).get(params.id)
      // Both flags are in the answer only when true, because spreading false adds no key. A
      // booking without a bill gets neither.
      const isDraft = customerBills.billOf(shop, booking)?.status === 'DRAFT'
      const isCommissionDraft = commissionBills.billOf(shop, booking)?.status === 'DRAFT'
      return {
        ...withPhone(shop, booking),
        plan: planOf(booking),
        ...(isDraft && { isDraft }),
        ...(isCommissionDraft && { isCommissionDraft }),
      }
    }),

    'POST /travel/bookings': evenLater('billing.write', ({ shop, body }) => {
      const sent = body(newBooking)
      // A missing receipt number counts as length 0. A fare of 0 is refused even with a good
      // number, and a booking without passThrough is not held to either condition.
      const hasReceipt = (sent.receiptNo ?? '').length >= SHORTEST_RECEIPT && sent.farePaise > 0
      if (sent.passThrough && !hasReceipt) {
        refuse(
          422,
          'NO_RECEIPT',
          'A fare that was paid for the customer needs its amount and the supplier’s receipt number.',
        )
      }
      // Reached only after the check above, so a booking without its receipt is not written.
      return book(shop, sent)
    }),

    'POST /travel/bookings/{id}/cancel': may('billing.write', ({ shop, params }) =>
      cancelBooking(shop, params.id),
    ),

    'POST /travel/bookings/{id}/bill': may('billing.write', ({ shop, params }) => ({
      invoiceId: billCustomer(shop, params.id),
    })),

    'POST /travel/commission-bill': may('billing.write', ({ shop, body }) => {
      const { contactId, ids } = body(
        z.object({ contactId: text(100), ids: z.array(z.string()).min(1).max(500) }),
      )
      return { invoiceId: billCommission(shop, ids, contactId) }
    }),

    'GET /travel/bookings/{id}/slip': may(
      'billing.read',
      ({ query }) => languageOf(query.lang),
      ({ shop, params }, language) => travelSlip(shop, params.id, language),
    ),
  },

  nameables: { bill: (shop) => customerBills.waiting(shop) },

  deeds: {
    'booked a journey': ['POST /travel/bookings'],
    'cancelled the booking of a journey': ['POST /travel/bookings/{id}/cancel'],
    'made the bill of a journey': ['POST /travel/bookings/{id}/bill'],
    'made a bill for commission': ['POST /travel/commission-bill'],
  },

  seed: seedTravel,
})
