/*
 * Takes a booking from one status to the next and records what came back. Each move reads the
 * stored booking, lets `checkStep` judge the step from its status and bill, and writes with one
 * `change` at the end, so a refused step leaves the booking as it was. Going out is checked
 * against the goods in the shop; a return needs a count for each line and may keep money from the
 * deposit.
 */
import { z } from 'zod'
import { rentalStepProblem, returnProblem, rentalQtyMilli } from '#/desks/rentals/rules/rental'
import type { ReturnedLine } from '#/desks/rentals/rules/booking'
import { paise, text } from '../../frame/input'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { words } from '../../frame/typedInput'
import { keepHeld } from '../held/heldMoney'
import { services } from '../items/items'
import { chargeInput, moment, rentalQty } from './bookRental'
import { momentOf, type Rental, rentals, type SavedRental } from './rentals'
import { checkInShop, stockOf } from './stock'
import { tellPaidBefore } from '../purchases/paidBefore'

export const stepInput = z.object({
  status: z.enum(['BOOKED', 'OUT', 'RETURNED', 'CANCELLED']),
  reason: text(300).optional(),
  wentOutAt: moment.optional(),
})

const countedInput = z.object({ back: rentalQty, damaged: rentalQty, missing: rentalQty })

export const returnInput = z.object({
  lines: z.array(countedInput),
  returnedAt: moment.optional(),
  note: words(1000).optional(),
  extraLines: z.array(chargeInput).max(20).optional(),
  damageRecoveryPaise: paise.optional(),
})

export const quoteInput = z.object({
  lines: z.array(z.object({ back: z.string(), damaged: z.string(), missing: z.string() })),
})

const HOUR_MS = 3_600_000

/** Clocks differ a little; a day that was mistyped differs more. */
function checkPast(shop: Shop, at: string, sentence: string): void {
  // With the shop's clock at 12:00, a moment up to and including 13:00 passes, and 13:01 is
  // refused.
  if (Date.parse(at) > shop.db.now() + HOUR_MS) refuse(422, 'IN_THE_FUTURE', sentence)
}

function checkStep(rental: Rental, to: Rental['status'], reason?: string): void {
  const hasBill = rental.invoiceId !== null
  const problem = rentalStepProblem(rental.status, to, { hasBill, reason })
  if (problem) refuse(409, 'RENTAL_STEP', problem)
}

export function moveRental(
  shop: Shop,
  id: string,
  { status, reason, wentOutAt }: z.output<typeof stepInput>,
): SavedRental {
  const rental = rentals(shop).get(id)
  checkStep(rental, status, reason)
  // A return needs counts, which this input does not carry. Without this stop it would fall
  // through to the last lines, be saved uncounted, and have its `outAt` overwritten.
  if (status === 'RETURNED') {
    refuse(409, 'COUNT_FIRST', 'Write down what came back: record the return.')
  }
  // The deposit is still the customer's, and waits to be given back.
  if (status === 'CANCELLED') {
    tellPaidBefore(shop, rental.contactId)
    return rentals(shop).change(id, { status, cancelReason: reason ?? null })
  }
  const outAt = wentOutAt ?? momentOf(shop)
  checkPast(shop, outAt, 'The goods cannot have gone out in the future')
  if (!rental.allowOverbook) {
    // Of that very moment: a phone without signal tells of it days later.
    const from = Date.parse(outAt)
    // One millisecond is the shortest span that works: with `to` equal to `from`, `mostAtOnce`
    // would take each booking off before adding it, and nothing would seem to be out.
    checkInShop(shop, { id, lines: rental.lines, from, to: from + 1 })
  }
  return rentals(shop).change(id, { status, outAt })
}

function checkCounts(shop: Shop, { lines }: Rental, counted: readonly ReturnedLine[]): void {
  // Counts carry no item id and are matched to the lines by position, so the lengths must agree
  // before `counted[at]!` below can hold.
  if (counted.length !== lines.length) {
    refuse(409, 'OTHER_LINES', 'The booking was changed meanwhile. Open it again, and count again.')
  }
  for (const [at, { serviceItemId, quantity }] of lines.entries()) {
    const { back, damaged, missing } = counted[at]!
    const problem = returnProblem(quantity, back, damaged, missing)
    const name = services(shop).find(serviceItemId)?.name ?? 'Item'
    if (problem) refuse(422, 'BAD_COUNT', `${name}: ${problem}`)
  }
}

export function returnRental(
  shop: Shop,
  id: string,
  sent: z.output<typeof returnInput>,
): SavedRental {
  const rental = rentals(shop).get(id)
  checkStep(rental, 'RETURNED')
  checkCounts(shop, rental, sent.lines)
  const returnedAt = sent.returnedAt ?? momentOf(shop)
  checkPast(shop, returnedAt, 'The goods cannot have come back in the future')
  // Compared as text, which follows time only while both are ISO strings of one form, as
  // `momentOf` makes them. Equal moments pass.
  if (returnedAt < rental.outAt) {
    refuse(422, 'BACK_TOO_EARLY', 'The goods cannot have come back before they went out')
  }
  // The services found are not used: a look-up that fails here stops the return before the deposit
  // or the booking is touched.
  for (const { serviceItemId } of sent.extraLines ?? []) services(shop).get(serviceItemId)
  const { damageRecoveryPaise: amountPaise = 0, note = null } = sent
  if (amountPaise > 0) {
    const reason = note ?? `Damage, ${rental.number}`
    keepHeld(shop, { kind: 'rental-deposit', sourceId: id }, { amountPaise, reason })
  }
  return rentals(shop).change(id, {
    status: 'RETURNED',
    returnedAt,
    returnNote: note,
    returnCharges: sent.extraLines ?? [],
    lines: rental.lines.map((line, at) => ({ ...line, ...sent.lines[at] })),
  })
}

/** What the items' own penalties come to; a count that is still being typed asks for nothing. */
export function penaltyOf(shop: Shop, { lines }: Rental, counted: readonly ReturnedLine[]): number {
  const milliOf = (typed: string) => rentalQtyMilli(typed.trim()) ?? 0
  return lines.reduce((sum, { serviceItemId }, at) => {
    const { damaged = '', missing = '' } = counted[at] ?? {}
    const { penaltyPaise } = stockOf(shop, serviceItemId)
    const milli = milliOf(damaged) + milliOf(missing)
    // Quantities are in thousandths: a penalty of 5000 paise with 1 damaged and 0.5 missing gives
    // 5000 × 1500 / 1000 = 7500. Each line is rounded by itself.
    return sum + Math.round(((penaltyPaise ?? 0) * milli) / 1000)
  }, 0)
}
