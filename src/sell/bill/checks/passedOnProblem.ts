/*
 * Refuses a bill for the first extra charge that cannot be read or breaks the rules for money
 * passed on.
 */
import { rupeesToPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import type { TradeView } from '#/trade/rules/tradeView'
import type { ChargeRow } from '../draft/BillDraft'
import { billCharges } from '../estimate/billCharges'
import { passesOn, pureAgentProblem } from '../rules/pureAgent'
import type { BillCheck } from './BillCheck'

/** The extra charges, and above all those that the shop only passes on. */
export const passedOnProblem: BillCheck = ({ draft, shop }) =>
  chargesProblem(draft.charges, shop.trade)

export function chargesProblem(
  charges: readonly ChargeRow[],
  { trade, sections }: Pick<TradeView, 'trade' | 'sections'>,
): string | null {
  // A blank amount is no mistake. This comes before the loop below, which needs amounts in paise.
  const unread = charges.find(
    ({ amount }) => amount.trim() !== '' && rupeesToPaise(amount) === null,
  )
  if (unread) return trf('Check the amount of {0}', `"${unread.name}"`)
  const by = passesOn(trade, sections)
  for (const charge of billCharges(charges)) {
    // A charge of 0 is not judged: the false it leaves here counts as no problem.
    const problem = charge.amountPaise > 0 && pureAgentProblem(charge, by)
    if (problem) return tr(problem)
  }
  return null
}
