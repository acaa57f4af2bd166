/*
 * Tells the kept copy of the travel desk how its list is filtered and what posting a booking does
 * to it. The rules come from `booking.ts`, so the kept list and the screens judge a booking alike.
 */
import { adds, deskKeep, does, keptList } from '#/net/keep/rules/effects'
import { hasWords } from '#/net/keep/rules/fits'
import {
  type BillPlan,
  isBillDue,
  isCommissionDue,
  type NewTravelBooking,
  planOf,
  type TravelBooking,
} from './booking'

const bookings = keptList<TravelBooking & { plan?: BillPlan }>({
  route: '/travel/bookings',
  // 'open' asks `isBillDue`, 'commission' asks `isCommissionDue`, and 'all' lets cancelled
  // bookings through too. The search words are then looked for in the number, customer, PNR and
  // supplier.
  fits: (booking, { status, search }) => {
    const isShown =
      status === 'open' ? isBillDue(booking) : status !== 'commission' || isCommissionDue(booking)
    const { number, customerName, pnr, supplier } = booking
    return isShown && hasWords(search, number, customerName, pnr, supplier)
  },
})

export const travel = deskKeep(['/travel'], {
  'POST /travel/bookings': does<NewTravelBooking>(({ body, known }) => {
    // A chosen customer's phone isn't typed into the form, so it is taken from the known contact,
    // if there is one.
    const customerPhone = body.customerPhone ?? known(body.contactId)?.phone
    // The plan is worked out here so that the bill's lines can be shown at once. With no number
    // yet, `BookingView` holds back the buttons and the slip.
    return adds(bookings, {
      ...body,
      ...(customerPhone && { customerPhone }),
      plan: planOf(body),
      number: '',
      status: 'BOOKED',
      invoiceId: null,
      commissionInvoiceId: null,
    })
  }),
})
