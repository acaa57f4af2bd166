/*
 * Builds the translated phrases in which a stay is spoken of: its nights, its days, its room and
 * its guest. The longer message for the guest reuses the guest and nights phrases and formats its
 * dates and money through the shared helpers. Nothing is stored here, so each text depends on its
 * arguments and the translation.
 */
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { fmtDay } from '#/ui/doc/fmtDay'
import type { RoomStay } from '../rules/records'

/**
 * Only exactly 1 takes the singular, so 0 reads "0 nights". Both forms are whole sentences for the
 * translator, not a word with an "s" added.
 */
export const nightsText = (nights: number): string =>
  nights === 1 ? trf('{0} night', nights) : trf('{0} nights', nights)

export const daysText = ({
  checkInOn,
  checkOutOn,
}: Pick<RoomStay, 'checkInOn' | 'checkOutOn'>): string =>
  trf('{0} to {1}', fmtDay(checkInOn), fmtDay(checkOutOn))

/**
 * `||` and not `??`: an empty number shows the dash as well, not just a missing one.
 */
export const roomText = (number: string | null | undefined): string =>
  trf('Room {0}', number || '—')

export const guestText = (name: string | null | undefined): string => name || tr('Guest')

/** What the guest is told of the booking. */
export function bookedText(stay: RoomStay, shop: string): string {
  const { room, customerName, checkInOn, checkOutOn, nights, number, advancePaise } = stay
  // The sentences are joined by one space. The advance is an array of one or none, so a stay with
  // 0 paise received leaves no gap and no "Advance received" sentence.
  return [
    trf(
      'Namaste {0}, your room is booked at {1}: room {2}, {3} to {4} ({5}). Booking no. {6}.',
      guestText(customerName),
      shop,
      room?.number ?? '—',
      fmtDay(checkInOn),
      fmtDay(checkOutOn),
      nightsText(nights.count),
      number,
    ),
    ...(advancePaise > 0 ? [trf('Advance received: {0}.', formatPaise(advancePaise))] : []),
    trf('Thank you — {0}', shop),
  ].join(' ')
}
