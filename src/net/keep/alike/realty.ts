/*
 * Declares the desk of a builder who sells flats. start leaves one unit booked, with its bill
 * issued, and the last deed hands that one over. The deeds before it take another flat from its
 * entry through booking, cancelling and a second booking to completion. The list named as the
 * third element of a deed changes between FREE and BOOKED as the unit does.
 */
import type { RealtyUnit } from '#/desks/realty/types'
import type { Desk } from './desk'

const FREE = '/realty/units?page=1&status=AVAILABLE'
const BOOKED = '/realty/units?page=1&status=BOOKED'
/**
 * carpetSqftX100 holds hundredths, so 839_59 is 839.59 square feet.
 */
const FLAT = {
  projectName: 'Shanti Heights',
  block: 'A',
  unitNo: '101',
  kind: 'FLAT',
  agreementPaise: 42_00_000_00,
  carpetSqftX100: 839_59,
  affordable: true,
  metro: false,
}
/**
 * The shares are basis points and add up to the whole: 1500 + 2000 + 6500 = 10,000. The new
 * schedule in the deeds keeps to that with 4000 + 1500 + 4500.
 */
const BOOKING = {
  buyerContactId: '$kiran',
  bookedOn: '2026-12-22',
  stages: [
    { label: 'Booking', shareBps: 1500 },
    { label: 'Plinth', shareBps: 2000, dueOn: '2026-12-01' },
    { label: 'On possession', shareBps: 6500 },
  ],
}

export const realty: Desk = {
  trade: 'realty',
  async start({ make, send }) {
    const { id: kiran } = await make('/contacts', {
      displayName: 'Kiran',
      stateCode: '24',
      billingAddress: { city: 'Anand' },
    })
    // Another number than the 101 that the first deed enters.
    const { id: sold } = await make('/realty/units', { ...FLAT, unitNo: '901' })
    // One stage with all 10,000 basis points, so a single bill covers the full price.
    const stages = [{ label: 'Full payment', shareBps: 10_000 }]
    const booking = { ...BOOKING, buyerContactId: kiran, stages }
    // Booking gives the stage its id, billing the stage gives the invoice its id, and only then
    // can the invoice be issued.
    const { data } = await send<RealtyUnit>(`POST /realty/units/${sold}/book`, booking)
    const bill = await make(`/realty/stages/${data.stages[0]?.id}/bill`, {})
    await send(`POST /invoices/${(bill as unknown as { invoiceId: string }).invoiceId}/issue`, {})
    return { kiran, sold }
  },
  reads: [
    '/realty/summary',
    FREE,
    '/realty/units/{id}',
    BOOKED,
    '/realty/units/{id}',
    '/realty/units?page=1&status=POSSESSED',
    '/realty/units?page=1',
    '/realty/units/{id}',
  ],
  deeds: [
    ['POST /realty/units', FLAT],
    ['PATCH /realty/units/{id}', { agreementPaise: 44_00_000_00 }, [FREE]],
    ['POST /realty/units/{id}/book', BOOKING, [FREE]],
    ['POST /realty/units/{id}/cancel-booking', {}, [BOOKED]],
    ['POST /realty/units/{id}/book', BOOKING, [FREE]],
    ['PATCH /realty/units/{id}', { agreementPaise: 43_00_000_01 }, [BOOKED]],
    [
      'PUT /realty/units/{id}/schedule',
      {
        stages: [
          { label: 'Booking', shareBps: 4000, billedBefore: true },
          { label: 'Plinth', shareBps: 1500 },
          { label: 'On possession', shareBps: 4500 },
        ],
      },
      [BOOKED],
    ],
    ['PATCH /realty/units/{id}', { agreementPaise: 43_50_000_00 }, [BOOKED]],
    ['POST /realty/units/{id}/completion', { on: '2026-12-20' }, [BOOKED]],
    ['POST /realty/units/$sold/possession', { on: '2026-12-22' }],
  ],
}
