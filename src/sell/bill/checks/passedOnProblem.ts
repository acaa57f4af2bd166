import { rupeesToPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { passesOn, pureAgentProblem } from '../rules/pureAgent'
import type { BillCheck } from './BillCheck'

/** The extra charges, and above all those that the shop only passes on. */
export const passedOnProblem: BillCheck = ({ draft, shop, bill }) => {
  const unread = draft.charges.find(
    ({ amount }) => amount.trim() !== '' && rupeesToPaise(amount) === null,
  )
  if (unread) return trf('Check the amount of {0}', `"${unread.name}"`)
  const by = passesOn(shop.trade.trade, shop.trade.sections)
  for (const charge of bill.input.charges ?? []) {
    const problem = charge.amountPaise > 0 && pureAgentProblem(charge, by)
    if (problem) return tr(problem)
  }
  return null
}
