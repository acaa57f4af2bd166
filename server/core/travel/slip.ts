import { dayDigits } from '#/billing/dayDigits'
import { indiaDay } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import { kindWord, planOf } from '#/desks/travel/rules/booking'
import type { Shop } from '../../frame/shop'
import { chargesGst } from '../bills/chargesGst'
import { deskSlip } from '../papers/deskSlip'
import { preferencesOf } from '../settings/preferences'
import { bookings, withPhone } from './bookings'

/** What the traveller takes along. */
export function travelSlip(shop: Shop, id: string): Response {
  const booking = withPhone(shop, bookings(shop).get(id))
  const { fare, fee } = planOf(booking)
  const totalPaise = (fare?.amountPaise ?? 0) + (fee?.amountPaise ?? 0)
  const isBeforeGst = chargesGst(shop) && !preferencesOf(shop).priceIncludesTaxDefault
  return deskSlip(shop, 'Booking slip', [
    ['Number', booking.number],
    ['Date', dayDigits(booking.bookedOn ?? indiaDay(booking.createdAt))],
    ['Customer', [booking.customerName, booking.customerPhone].filter(Boolean).join(', ')],
    ['Booking', `${kindWord(booking.kind)}: ${booking.description}`],
    ['Supplier', booking.supplier],
    ['PNR or ticket number', booking.pnr],
    ['Travel date', booking.travelOn && dayDigits(booking.travelOn)],
    ['Passengers', String(booking.passengers)],
    ['Fare', fare && formatPaise(fare.amountPaise)],
    ['Service fee', fee && formatPaise(fee.amountPaise)],
    [isBeforeGst ? 'Total, before GST where it is due' : 'Total', formatPaise(totalPaise)],
    ['Note', booking.notes],
  ])
}
