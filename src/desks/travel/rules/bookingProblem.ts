/*
 * Checks the rules that span several boxes and gives the first problem as translated text, or null
 * when there is none.
 */
import type { Values } from '#/desks/kit/rules/form'
import { tr } from '#/i18n/tr'
import { SHORTEST_RECEIPT } from './booking'
import type { BOOKING } from './boxes'

/** What still stops a booking whose boxes can all be read. */
export function bookingProblem(booking: Values<typeof BOOKING>): string | null {
  const { customer, walkIn, passThrough, farePaise, receiptNo } = booking
  if (!customer && !walkIn) return tr('Choose the customer, or type a name.')
  // Receipt and amount matter just for a pure agent; otherwise the fare may stay blank, as with a
  // booking that only earns commission.
  if (!passThrough) return null
  if (!farePaise) return tr('Type the fare that was paid for the customer.')
  // A missing number counts as length 0. 'A1' is turned down and 'A12' passes.
  return (receiptNo ?? '').length < SHORTEST_RECEIPT
    ? tr("Type the number on the supplier's receipt.")
    : null
}
