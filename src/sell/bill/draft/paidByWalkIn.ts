import { sameValues } from '#/billing/sameValues'
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import { canDo } from '#/settings/team/rules/canDo'
import type { Customer } from '#/store/records/Customer'
import { currentTradeState } from '#/trade/currentTrade'
import { type BillDraft, EMPTY_DRAFT } from './BillDraft'

/**
 * Whether a new bill is paid now, once this is its customer. Nobody could ask a stranger for the money later; somebody who
 * is known in his place may well owe it, unless it was said how he pays. The server books no money from those who may
 * not take it.
 */
export function isPaidBy(customer: Customer | null, draft: BillDraft): boolean {
  const { bill, isPaidNow, paid } = draft
  if (bill !== null) return isPaidNow
  if (isWalkInParty(customer)) {
    return isPaidNow || canDo(currentTradeState().access, 'payments.write')
  }
  return isPaidNow && !(isWalkInParty(draft.customer) && sameValues(paid, EMPTY_DRAFT.paid))
}
