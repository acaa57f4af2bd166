/*
 * Gives a booking the label and tone that its list row and its own view share.
 */
import { tr, trc } from '#/i18n/tr'
import type { DocTag } from '#/ui/doc/Tag'
import type { TravelBooking } from '../rules/booking'

export function bookingTag({ status, invoiceId, isDraft }: TravelBooking): DocTag {
  if (status === 'CANCELLED') return { label: tr('Cancelled'), tone: 'off' }
  // A draft has an `invoiceId` too, so it must be told apart before the test below would call it
  // billed.
  if (invoiceId && isDraft) return { label: tr('Draft'), tone: 'wait' }
  return invoiceId
    ? { label: trc('sale', 'Billed'), tone: 'done' }
    : { label: tr('Booked'), tone: 'wait' }
}
