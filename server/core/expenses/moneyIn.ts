import type { z } from 'zod'
import type { Call } from '../../frame/area'
import { refuse } from '../../frame/refusal'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { accountAfter } from '../banking/accounts'
import { businessOf, hasNoGst, schemeOn } from '../business/business'
import { paidByOwing } from '../payments/paidAsIncome'
import { checkNoDiscount } from '../purchases/discountTyped'
import { checkNotHandedIn } from '../till/handedIn'
import { isCash, paidOutHere, putBack } from '../till/shiftRecords'
import { sentIncome } from './answers'
import { cashIn, type Income, otherIncome } from './entries'
import { type incomeInput, withOwnTax } from './input'
import { checkEarned, checkNoDeposit } from './notEarned'
import { complete } from './payOwed'
import { isPutIn } from './taxPaid'

/** Tax that is charged by a shop without GST, or under composition, stands in no return: nobody would ever pay it. */
function checkMayCharge(shop: Shop, { day, gstRateBps }: Income): void {
  if (gstRateBps > 0 && hasNoGst(schemeOn(businessOf(shop), day).registrationType)) {
    refuse(422, 'CHARGES_NO_GST', 'Your shop charged no GST on that day. Choose “None” under GST.')
  }
}

/** Moves the cash into the drawer of the till that asks, or what was put right into that where it lies. */
function intoDrawer(shop: Shop, before: Income, after: Income): string | null {
  const { intoShiftId = null, mode } = before
  // One that was no cash so far has been in no drawer.
  if (!intoShiftId && mode !== 'CASH' && isCash(shop, after)) {
    return paidOutHere(shop, -after.totalPaise, after.day)
  }
  putBack(shop, intoShiftId, cashIn(after) - cashIn(before))
  return intoShiftId
}

/** Books money that came in, or what it pays. */
export function moneyIn(
  { shop, log }: Pick<Call, 'shop' | 'log'>,
  before: Saved<Income> | Income,
  sent: Partial<z.output<typeof incomeInput>>,
) {
  const { taxablePaise = before.taxablePaise, gstRateBps = before.gstRateBps } = sent
  const { category = before.category, payerName: partyName = before.partyName } = sent
  const { receiptSource: mode = before.mode } = sent
  const isOther = category !== before.category
  const after: Income = {
    ...before,
    ...withOwnTax(shop, taxablePaise, gstRateBps),
    category,
    partyName,
    mode,
    bankAccountId: accountAfter(shop, before, { mode }),
    ...(isOther && { isPutIn: isPutIn(category) }),
  }
  // What an entry said before may be put right in all else.
  const isSaid = isOther || partyName !== before.partyName
  if (isSaid) checkNoDiscount(shop, after)
  if (isOther) checkNoDeposit(shop, category)
  const done = complete(shop, otherIncome(shop), [before, after], sent, {
    find: (there, came) => paidByOwing(there, before, came),
    shiftId: before.intoShiftId,
    gone: `${partyName} owes you nothing any more. If this was for something else, save it again.`,
    check: () => {
      if (gstRateBps !== before.gstRateBps) checkMayCharge(shop, after)
      if (isOther) checkEarned(shop, category)
      if (isSaid) checkNotHandedIn(shop, after)
    },
    moved: () => ({ intoShiftId: intoDrawer(shop, before, after) }),
  })
  if ('saved' in done) return sentIncome(done.saved)
  const { totalPaise } = after
  log({ type: 'PAYMENT_CREATED', subject: done.paid.paidBy, amountPaise: totalPaise })
  return { ...done.paid, totalPaise }
}
