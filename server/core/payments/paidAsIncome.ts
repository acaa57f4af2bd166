import { formatPaise } from '#/billing/units'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { partiesFor } from '../banking/debts'
import type { Expense } from '../expenses/entries'
import { saysNothing } from '../expenses/saysNothing'
import { owedInAllBy } from '../figures/owedInAll'
import { calledSo } from '../parties/calledSo'

/** What says no more of money that came in than that it came. */
const CAME_IN =
  'received receipt from customer sale collection old udhar jama मिला मिले ग्राहक जमा पुराना મળ્યા મળ્યું ગ્રાહક જમા જૂના'

/** What a customer owes was earned with its bill: as other income it is earned twice, and he is asked for it again. */
export function checkPaysNoBill(
  shop: Shop,
  came: Pick<Expense, 'category' | 'partyName' | 'gstRateBps'>,
): void {
  const { partyName, gstRateBps } = came
  // Who could not take a payment is told no sum, either.
  if (!partyName || gstRateBps > 0 || !shop.can('payments.write')) return
  if (!saysNothing(came, CAME_IN)) return
  for (const { id, displayName } of calledSo(partiesFor(shop, 'in'), partyName)) {
    const owedPaise = owedInAllBy(shop, id)
    if (owedPaise <= 0) continue
    refuse(
      409,
      'PAID_ELSEWHERE',
      `${displayName} owes you ${formatPaise(owedPaise)}. Record it on their page, with “Receive payment”. If this was for something else, type what for.`,
    )
  }
}
