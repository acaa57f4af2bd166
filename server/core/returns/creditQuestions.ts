import type { GstFlag } from '#/tax/returns/client'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Days, isWithin } from '../books/voucher'
import { creditsOf } from '../expenses/credit'
import { counting, type Expense, expenses } from '../expenses/entries'
import { rateAnswers } from './rateQuestions'

/** The one reason for lost credit that the shop can still do something about: it asks the supplier. */
export const NO_SUPPLIER_GSTIN = 'ITC_NO_SUPPLIER_GSTIN'

/** The expenses of these days whose GST is lost for want of the supplier's number, the newest first. */
export function lostCredit(shop: Shop, days: Days): Saved<Expense>[] {
  const creditOf = creditsOf(shop)
  const isSeen = new Set(
    rateAnswers(shop)
      .list()
      .map(({ id }) => id),
  )
  return counting(expenses(shop)).filter(
    (expense) =>
      isWithin(expense.day, days) &&
      expense.gstPaise > 0 &&
      !isSeen.has(expense.id) &&
      creditOf(expense).unclaimed === 'NO_GSTIN',
  )
}

export const creditQuestion = (expense: Saved<Expense>): GstFlag => ({
  id: expense.id,
  reason:
    'The supplier’s GSTIN is not known. Add it to the supplier, name the supplier on the expense, and save that again.',
  engineRateBps: null,
  line: null,
  expense: {
    category: expense.category ?? '',
    inputGstPaise: expense.gstPaise,
    vendorName: expense.partyName,
  },
})

/** That nobody will ask for those numbers any more. */
export function giveUpCredit(shop: Shop, days: Days): { count: number } {
  const lost = lostCredit(shop, days)
  for (const { id } of lost) rateAnswers(shop).add({ note: 'Not claimable' }, id)
  return { count: lost.length }
}
