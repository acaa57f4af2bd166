import { adds, deskKeep, does, keptList } from '#/net/keep/rules/effects'
import { hasWords } from '#/net/keep/rules/fits'
import { isBillDue, isCommissionDue, type NewTravelBooking, type TravelBooking } from './booking'

const bookings = keptList<TravelBooking>({
  route: '/travel/bookings',
  fits: (booking, { status, search }) => {
    const isShown =
      status === 'open' ? isBillDue(booking) : status !== 'commission' || isCommissionDue(booking)
    const { number, customerName, pnr, supplier } = booking
    return isShown && hasWords(search, number, customerName, pnr, supplier)
  },
})

export const travel = deskKeep(['/travel'], {
  'POST /travel/bookings': does<NewTravelBooking>(({ body }) =>
    adds(bookings, {
      ...body,
      number: '',
      status: 'BOOKED',
      invoiceId: null,
      commissionInvoiceId: null,
    }),
  ),
})
