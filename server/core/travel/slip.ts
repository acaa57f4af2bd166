/*
 * Turns one travel booking into a slip for its traveller. The booking is read together with its
 * phone, planOf splits its price into fare and fee, and the rows go to deskSlip as pairs of a
 * translated label and a value. Amounts are added up in paise and only formatted when they enter a
 * row.
 */
import type { PaperLanguage } from '#/i18n/languageOf'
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
export function travelSlip(shop: Shop, id: string, { tr }: PaperLanguage): Response {
  const booking = withPhone(shop, bookings(shop).get(id))
  const { fare, fee } = planOf(booking)
  // A booking may lack a fare or a fee, and the missing one counts as 0: a fare of 500000 paise
  // without a fee totals 500000.
  const totalPaise = (fare?.amountPaise ?? 0) + (fee?.amountPaise ?? 0)
  // The total below is the bare sum, so its label mentions GST only where the shop charges it and
  // its prices don't include it by default.
  const isBeforeGst = chargesGst(shop) && !preferencesOf(shop).priceIncludesTaxDefault
  return deskSlip(shop, tr('Booking slip'), [
    [tr('Number'), booking.number],
    [tr('Date'), dayDigits(booking.bookedOn ?? indiaDay(booking.createdAt))],
    [tr('Customer'), [booking.customerName, booking.customerPhone].filter(Boolean).join(', ')],
    [tr('Booking'), `${tr(kindWord(booking.kind))}: ${booking.description}`],
    [tr('Supplier'), booking.supplier],
    [tr('PNR or ticket number'), booking.pnr],
    [tr('Travel date'), booking.travelOn && dayDigits(booking.travelOn)],
    [tr('Passengers'), String(booking.passengers)],
    [tr('Fare'), fare && formatPaise(fare.amountPaise)],
    [tr('Service fee'), fee && formatPaise(fee.amountPaise)],
    [isBeforeGst ? tr('Total, before GST where it is due') : tr('Total'), formatPaise(totalPaise)],
    [tr('Note'), booking.notes],
  ])
}
