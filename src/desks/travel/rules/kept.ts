import { adds, deskKeep, does, keptList } from '#/net/keep/rules/effects'
import { hasWords } from '#/net/keep/rules/fits'

interface BookingBody {
  contactId?: string
  customerName: string
  customerPhone?: string
  kind: string
  description: string
  supplier?: string
  pnr?: string
  travelOn?: string
  passengers: number
  farePaise: number
  serviceFeePaise: number
  commissionPaise: number
  passThrough: boolean
  receiptNo?: string
  notes?: string
}

interface TravelBooking extends BookingBody {
  id: string
  number: string
  status: 'BOOKED' | 'CANCELLED'
  invoiceId: string | null
  commissionInvoiceId: string | null
}

const bookings = keptList<TravelBooking>({
  route: '/travel/bookings',
  fits: (booking, { status, search }) => {
    const isLive = booking.status === 'BOOKED'
    const isShown =
      status === 'open'
        ? isLive && !booking.invoiceId
        : status !== 'commission' ||
          (isLive && booking.commissionPaise > 0 && !booking.commissionInvoiceId)
    const { number, customerName, pnr, supplier } = booking
    return isShown && hasWords(search, number, customerName, pnr, supplier)
  },
})

export const travel = deskKeep(['/travel'], {
  'POST /travel/bookings': does<BookingBody>(({ body }) =>
    adds(bookings, {
      ...body,
      number: '',
      status: 'BOOKED',
      invoiceId: null,
      commissionInvoiceId: null,
    }),
  ),
})
