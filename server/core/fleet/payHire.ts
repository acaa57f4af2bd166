/*
 * Makes hire bills, pays them in one or two parts, and cancels them. makeHire fixes the tax on the
 * bill, and payHire later books each payment as an expense and links it to the bill. The state of
 * a bill is read back through sentHire, so cancelling an expense reopens its part. An agreed
 * advance must be paid before the balance, and a bill can be cancelled only while nothing on it
 * stands paid.
 */
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import { paise, text } from '../../frame/input'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { checkYearOpen } from '../books/closedYears'
import { type Expense, expenses } from '../expenses/entries'
import { emptyExpense, gstinOf, keptBack, withTax } from '../expenses/input'
import { fromDrawerHere } from '../till/shiftRecords'
import { payMode } from './advances'
import { type Hire, hireBills, quoteHire, sentHire } from './hire'
import { numbered } from './numbered'
import { trips } from './trips'
import { payTo, vehicles } from './vehicles'

const ownerKind = z.enum(['INDIVIDUAL', 'COMPANY'])

/** What is still being typed: an owner's PAN may be half there. */
export const quoteInput = z.object({
  hirePaise: paise.min(1),
  extraPaise: paise,
  advancePaise: paise,
  ownerKind,
  payer: z.enum(['small', 'other']).optional(),
  declared194C6: z.boolean(),
  ownerName: text(80).nullish(),
  ownerPan: text(10).nullish(),
  vehicleId: z.string().nullish(),
})

/**
 * A quote can do without the lorry and the owner's name; a bill cannot, so both become required
 * here.
 */
export const hireInput = quoteInput.extend({
  vehicleId: z.string(),
  ownerName: text(80),
  tripId: z.string().nullish(),
  ...payTo,
})

export const payInput = z.object({ part: z.enum(['ADVANCE', 'BALANCE']), mode: payMode })
export const reasonInput = z.object({ reason: text(160).min(3) })

export function makeHire(shop: Shop, sent: z.output<typeof hireInput>): Saved<Hire> {
  const { vehicleId, tripId = null, hirePaise, extraPaise, advancePaise } = sent
  if (vehicles(shop).get(vehicleId).kind !== 'MARKET') {
    refuse(409, 'OWN_VEHICLE', 'This is your own lorry. A hire bill is for a hired one.')
  }
  // The hire is charged to the trip by its id, so a trip of another lorry would bear a cost that
  // is not its own.
  if (tripId && trips(shop).get(tripId).vehicleId !== vehicleId) {
    refuse(409, 'OTHER_VEHICLE', 'That trip was run by another vehicle.')
  }
  // The figures are reckoned afresh from what was sent, so a quote shown earlier is not relied on.
  const quote = quoteHire(shop, sent)
  if ('problem' in quote) return refuse(422, 'BAD_HIRE', quote.problem)
  const { tdsPaise, tdsBasePaise, tdsRateBps, tdsNote } = quote
  const day = indiaDay(shop.madeAt())
  // Stands ahead of both writes, so a refusal leaves the lorry's owner details as they were.
  checkYearOpen(shop, day)
  // The next hire bill of this lorry begins with them.
  const owner = {
    ownerName: sent.ownerName,
    ownerPan: sent.ownerPan ?? null,
    ownerKind: sent.ownerKind,
    upiId: sent.upiId ?? null,
    bankName: sent.bankName ?? null,
    bankAccountNo: sent.bankAccountNo ?? null,
    bankIfsc: sent.bankIfsc ?? null,
  }
  // Fields that were not sent go in as null, so old bank or UPI details of the lorry are cleared
  // and not mixed with a new owner's.
  vehicles(shop).change(vehicleId, owner)
  return hireBills(shop).add({
    ...numbered(hireBills(shop), 'HIRE', day),
    ...owner,
    day,
    vehicleId,
    tripId,
    hirePaise,
    extraPaise,
    advancePaise,
    declared194C6: sent.declared194C6,
    tdsPaise,
    tdsBasePaise,
    tdsRateBps,
    tdsNote,
    advanceExpenseId: null,
    balanceExpenseId: null,
    cancelReason: null,
  })
}

/** The tax is kept back from the last money that the owner gets. */
export function payHire(
  shop: Shop,
  id: string,
  sent: Pick<z.output<typeof payInput>, 'part'> &
    Pick<Expense, 'mode'> &
    Partial<Pick<Expense, 'day' | 'bankAccountId'>>,
): Saved<Hire> {
  const bill = hireBills(shop).get(id)
  const { status, grossPaise, advancePaise, advancePaid, balancePaise } = sentHire(shop, bill)
  if (status === 'CANCELLED') refuse(409, 'HIRE_CANCELLED', 'This hire bill is cancelled.')
  const isAdvance = sent.part === 'ADVANCE'
  // PAID catches a balance sent twice. The second half catches an advance that is already paid, or
  // one that was never agreed.
  if (status === 'PAID' || (isAdvance && (advancePaid || advancePaise === 0))) {
    refuse(409, 'HIRE_PAID', 'This is paid already.')
  }
  if (!isAdvance && advancePaise > 0 && !advancePaid) {
    refuse(409, 'ADVANCE_FIRST', 'Pay the advance first.')
  }
  const { day = indiaDay(shop.madeAt()), mode, bankAccountId = null } = sent
  checkYearOpen(shop, day)
  // The advance is itself the last money when the tax and the advance together use up the whole
  // hire.
  const isLast = !isAdvance || balancePaise === 0
  // The expenses of a bill add up to its full hire. For 50,000 rupees with 500 of tax and 20,000
  // in advance, the first expense is 20,000 without tax and the second 30,000 with the 500, so the
  // owner gets 29,500. With an advance of 49,500 there is one expense of 50,000, carrying the 500.
  const spentPaise = isLast ? grossPaise - (isAdvance ? 0 : advancePaise) : advancePaise
  const { ownerName, ownerPan, declared194C6, tdsPaise, tdsBasePaise, tdsRateBps } = bill
  const isTaxed = isLast && tdsPaise > 0
  // The trip's number takes the place of the lorry's where there is a trip, and goes into the same
  // vehicleNo field of the expense.
  const tag = bill.tripId
    ? trips(shop).get(bill.tripId).tripNo
    : vehicles(shop).get(bill.vehicleId).vehicleNo
  const expense = expenses(shop).add({
    ...emptyExpense(shop, day),
    ...withTax(shop, spentPaise, 0),
    ...fromDrawerHere(shop, { mode, day, bankAccountId }),
    category: 'Lorry hire',
    notes: bill.number,
    partyName: ownerName,
    mode,
    vendorGstin: gstinOf(shop, ownerName),
    bankAccountId,
    vehicleNo: tag,
    ...keptBack({
      ...(isTaxed && { tdsPaise, tdsBasePaise, tdsRateBps, tdsSection: '194C' }),
      ...(declared194C6 && { tdsDeclaration: '194C6', tdsDeclarationPan: ownerPan ?? '' }),
    }),
  })
  // Comes second because it needs the id of the new expense. Where an earlier expense for this
  // part was cancelled, its id is replaced.
  return hireBills(shop).change(id, {
    [isAdvance ? 'advanceExpenseId' : 'balanceExpenseId']: expense.id,
  })
}

export function cancelHire(shop: Shop, id: string, cancelReason: string): Saved<Hire> {
  const bill = hireBills(shop).get(id)
  const { status } = sentHire(shop, bill)
  // Cancelling twice changes nothing, and the first reason stays.
  if (status === 'CANCELLED') return bill
  if (status !== 'UNPAID') {
    refuse(409, 'HIRE_PAID', 'Some of this hire is paid. Cancel its expense first.')
  }
  // The bill stays stored and still counts for numbering, but its hire no longer counts as a cost
  // or towards the year's tax limit.
  return hireBills(shop).change(id, { cancelReason })
}
