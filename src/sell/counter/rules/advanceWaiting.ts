import { isGone } from '#/billing/paymentState'
import { sumOf } from '#/billing/sumOf'
import { formatPaise } from '#/billing/units'
import { trf } from '#/i18n/tr'

interface Taken {
  unappliedPaise: number
  isAdvance: boolean
  status: string
  reference: string | null
}

export interface AdvanceWaiting {
  paise: number
  /** The numbers of the orders or jobs. */
  takenFor: string
  /** All of it is for a vehicle, whose sale bill finds its booking by itself. */
  isBooking: boolean
}

/** As the server calls what came for one, from its buyer or his financer. */
const BOOKING = /^(.* · )?Booking /

/** What a customer has paid ahead for orders and jobs that are still to be billed. */
export function advanceWaiting(
  { paidBeforePaise }: { paidBeforePaise: number | null },
  payments: readonly Taken[],
): AdvanceWaiting | null {
  const taken = payments.filter(
    (one) => one.isAdvance && one.unappliedPaise > 0 && !isGone(one) && one.reference,
  )
  // To a phone each advance waits; of those that are free by now the customer's own sum tells.
  const freePaise = Math.max(0, -(paidBeforePaise ?? 0))
  const paise = sumOf(taken, ({ unappliedPaise }) => unappliedPaise) - freePaise
  const references = [...new Set(taken.map(({ reference }) => reference ?? ''))]
  const isBooking = references.every((one) => BOOKING.test(one))
  return paise > 0 ? { paise, takenFor: references.join(', '), isBooking } : null
}

/** An advance comes off the bill of its own order alone: who types another one would take all of the price. */
export const advanceWords = ({ paise, takenFor, isBooking }: AdvanceWaiting): string =>
  isBooking
    ? trf(
        '{0} advance taken on {1}. If this sale is for it, put that much on credit: the advance pays it by itself.',
        formatPaise(paise),
        takenFor,
      )
    : trf(
        '{0} advance taken on {1}. If this sale is for it, make the bill there: only the rest is to pay.',
        formatPaise(paise),
        takenFor,
      )
