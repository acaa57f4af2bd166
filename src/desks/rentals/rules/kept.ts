import { trk } from '#/i18n/tr'
import {
  adds,
  changes,
  deskKeep,
  does,
  keptList,
  unseen,
  type Written,
} from '#/net/keep/rules/effects'
import { hasWords, isAsked } from '#/net/keep/rules/fits'

interface Counted {
  back: string
  damaged: string
  missing: string
}

interface BookingBody {
  contactId: string
  outAt: string
  dueBackAt: string
  lines: readonly { serviceItemId: string; quantity: string }[]
}

interface Booking extends Omit<BookingBody, 'lines'> {
  id: string
  number: string
  status: 'BOOKED' | 'OUT' | 'RETURNED' | 'CANCELLED'
  customerName: string
  overdue: boolean
  returnedAt?: string
  lines: readonly (BookingBody['lines'][number] & Partial<Counted>)[]
  depositHeldPaise: number
  advancePaidPaise: number
}

interface ReturnBody {
  lines: readonly Counted[]
  returnedAt?: string
  damageRecoveryPaise?: number
}

const bookings = keptList<Booking>({
  route: '/rentals',
  also: ['/rentals/due-back'],
  fits: (booking, { status, search }) =>
    isAsked(status, booking.status) && hasWords(search, booking.number, booking.customerName),
})

const told = ({ body, known }: Written<BookingBody>) => {
  const customer = known(body.contactId)
  return { ...body, ...(customer && { customerName: customer.name }) }
}

export const rentals = deskKeep(
  ['/rentals'],
  {
    'POST /rentals': does<BookingBody>((write) =>
      adds(bookings, {
        customerName: '',
        ...told(write),
        number: '',
        status: 'BOOKED',
        overdue: false,
        depositHeldPaise: 0,
        advancePaidPaise: 0,
      }),
    ),
    'PATCH /rentals/{id}': does<BookingBody>((write) => changes(bookings, write.id, told(write))),
    'POST /rentals/{id}/status': does<{ status?: Booking['status']; wentOutAt?: string }>(
      ({ id, body: { status, wentOutAt } }) =>
        status ? changes(bookings, id, { status, ...(wentOutAt && { outAt: wentOutAt }) }) : [],
    ),
    'POST /rentals/{id}/return': does<ReturnBody>(({ id, at, body }) => [
      changes(bookings, id, {
        status: 'RETURNED',
        returnedAt: body.returnedAt ?? new Date(at).toISOString(),
        overdue: false,
      }),
      changes(bookings, id, (now) => ({
        ...(now.lines && {
          lines: now.lines.map((line, place) => ({ ...line, ...body.lines?.[place] })),
        }),
        depositHeldPaise: now.depositHeldPaise - (body.damageRecoveryPaise ?? 0),
      })),
    ]),
    'POST /rentals/{id}/deposit': does<{ amountPaise: number }>(({ id, body }) =>
      changes(bookings, id, ({ depositHeldPaise }) => ({
        depositHeldPaise: depositHeldPaise + body.amountPaise,
      })),
    ),
    'POST /rentals/{id}/advance': does<{ amountPaise: number }>(({ id, body }) =>
      changes(bookings, id, ({ advancePaidPaise }) => ({
        advancePaidPaise: advancePaidPaise + body.amountPaise,
      })),
    ),
    // Without an amount all of it goes back.
    'POST /rentals/{id}/return-deposit': does<{ amountPaise?: number }>(({ id, body }) =>
      changes(bookings, id, ({ depositHeldPaise }) => ({
        depositHeldPaise: depositHeldPaise - (body.amountPaise || depositHeldPaise),
      })),
    ),
  },
  {
    // What was broken has to be shown to whoever wants the deposit back.
    writes: {
      'POST /rentals/{id}/photos': {
        label: trk('Photo of hired goods'),
        effect: unseen('the pictures themselves are on the server alone'),
      },
    },
  },
)
