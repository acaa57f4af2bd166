/*
 * Turns what is typed about returned goods into the fields of a request, and finds the first
 * reason why a return cannot be recorded. RETURN describes how each field is read and shown again,
 * while returnFault looks at the whole return against its booking. The counts carry no item id:
 * they belong to the booking's lines by position, so both lists must keep the same order.
 */
import { rupeesToPaise } from '#/billing/units'
import { lines, money, needed, other, own } from '#/desks/kit/rules/fields'
import { tr, trk } from '#/i18n/tr'
import type { ChargeLine, RentalBooking, ReturnedLine } from './booking'
import { moment, TIME_ASK, type TimeBoxes } from './fields'
import { type ChargeRow, chargeBody, toChargeForm } from './goods'
import { rentalQtyMilli, returnProblem } from './rental'
import type { Problem } from './rentalProblem'
import { isFuture, timeIn } from './times'

export const DAMAGE_PHOTOS_MAX = 8

/** Each has a key of its own: however often the return is pressed, it is kept once. */
export interface DamagePhoto {
  key: string
  dataUrl: string
}

/**
 * Kept as a key and translated where it is shown, so the field and returnFault share one wording.
 */
const AMOUNT_ASK = trk('Write a rupee amount like 500 or 500.50.')

/**
 * For the extra charge, null means there is none, and undefined means its amount is unreadable or
 * zero. One row is typed but a list is sent, and only the first line of a list is shown again.
 */
export const RETURN = {
  lines: needed(
    own<readonly ReturnedLine[], readonly ReturnedLine[]>(
      trk('What came back'),
      trk('Type the quantities as numbers'),
      [],
      (counts) => counts,
      (counts) => counts,
    ),
  ),
  returnedAt: moment(trk('Came back at')),
  damageRecoveryPaise: money(trk('Amount ₹'), 12),
  extraLines: own<readonly ChargeLine[], ChargeRow | null>(
    trk('Late fee or damage charge'),
    AMOUNT_ASK,
    null,
    (row) => (row === null ? null : rupeesToPaise(row.amount) ? [chargeBody(row)] : undefined),
    ([line]) => (line ? toChargeForm(line) : null),
  ),
  photos: other<readonly DamagePhoto[]>(trk('Photos of damage')),
  note: lines(trk('Return note'), 1000),
}

/** All of it is back in good order, until somebody says otherwise. */
export const allBack = ({ lines: out }: Pick<RentalBooking, 'lines'>): ReturnedLine[] =>
  out.map(({ quantity }) => ({ back: quantity, damaged: '0', missing: '0' }))

/**
 * One damaged or missing count that rentalQtyMilli reads as other than zero is enough, on
 * whichever line it stands.
 */
export const hasDamage = (counts: readonly ReturnedLine[]): boolean =>
  counts.some(({ damaged, missing }) =>
    [damaged, missing].some((typed) => Boolean(rentalQtyMilli(typed.trim()))),
  )

interface TypedReturn {
  counts: readonly ReturnedLine[]
  at: TimeBoxes
  charge: ChargeRow | null
  recovery: string
}

/** The first thing that stops a return, in the order of the form. */
export function returnFault(
  { lines: out, outAt, depositHeldPaise }: RentalBooking,
  { counts, at, charge, recovery }: TypedReturn,
  now: number,
): Problem | null {
  for (const [place, { name, quantity }] of out.entries()) {
    // A line without counts is checked with empty strings instead of being skipped.
    const { back = '', damaged = '', missing = '' } = counts[place] ?? {}
    const problem = returnProblem(quantity, back, damaged, missing)
    if (problem) {
      return { title: tr('Check what came back'), text: `${name || tr('Item')}: ${tr(problem)}` }
    }
  }
  const timeFault = (text: string) => ({ title: tr('Check the times'), text })
  // With both boxes empty the time is left out and not checked. As soon as one is filled, timeIn
  // needs the other as well.
  if (at.day || at.clock) {
    const returnedAt = timeIn(at.day, at.clock)
    if (!returnedAt) return timeFault(tr(TIME_ASK))
    if (isFuture(returnedAt, now)) {
      return timeFault(tr('The goods cannot have come back in the future'))
    }
    // Parsed before comparing, because the two may be written in different zones: 15:59+05:30
    // looks later than 10:30Z as text, but is a minute earlier.
    if (Date.parse(returnedAt) < Date.parse(outAt)) {
      return timeFault(tr('The goods cannot have come back before they went out'))
    }
  }
  if (charge && !rupeesToPaise(charge.amount)) {
    return { title: tr('Check the amount'), text: tr(AMOUNT_ASK) }
  }
  // An empty box keeps nothing of the deposit, while null marks an amount that cannot be read. The
  // whole deposit may be kept: with ₹3,000 held, "3000" passes and "3000.01" is one paisa too
  // much.
  const kept = recovery.trim() === '' ? 0 : rupeesToPaise(recovery)
  if (kept === null || kept > depositHeldPaise) {
    return {
      title: tr('Check the amount'),
      text: tr(
        'Damage recovery cannot be more than the deposit held. Put the rest in a charge below.',
      ),
    }
  }
  return null
}
