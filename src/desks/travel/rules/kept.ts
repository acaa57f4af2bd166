import { adds, deskKeep, does, keptList } from '#/net/keep/rules/effects'
import { hasWords } from '#/net/keep/rules/fits'
import { isCommissionDue, type NewTravelBooking, type TravelBooking } from './booking'

const bookings = keptList<TravelBooking>({
  route: '/travel/bookings',
  fits: (booking, { status, search }) => {
    const isOpen = booking.status === 'BOOKED' && !booking.invoiceId
    const isShown = status === 'open' ? isOpen : status !== 'commission' || isCommissionDue(booking)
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
