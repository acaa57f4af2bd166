import { localCredit } from '#/billing/localCredit'
import { tr } from '#/i18n/tr'
import { useBillingPrefs } from '#/settings/business/useBillingPrefs'
import { useMember } from '#/settings/business/useMember'
import type { Customer } from '#/store/records/Customer'
import { useDebts } from '#/sell/bill/hooks/useDebts'

export interface CreditStop {
  words: string
  /** The shop sells nothing on credit then; otherwise it only wants to be told. */
  isStop: boolean
  /** The owner alone sells all the same, with a reason. */
  mayGoOn: boolean
}

/** What speaks against leaving so much unpaid, by the shop's rule for credit. */
export function useCreditStop(
  customer: Customer | null,
  billId: string | null,
  unpaidPaise: number,
): CreditStop | null {
  const prefs = useBillingPrefs()
  const { isOwner } = useMember()
  const buyer = unpaidPaise > 0 ? customer : null
  const debts = useDebts(buyer, billId)
  if (!buyer || !debts) return null
  const { blocked } = localCredit(debts.bills, debts.paid, {
    termsDays: buyer.paymentTermsDays,
    now: Date.now(),
    billPaise: unpaidPaise,
    limitPaise: buyer.creditLimitPaise,
    aheadPaise: debts.aheadPaise,
  })
  if (!blocked) return null
  // A bill that stands already can keep no reason any more: the owner just leaves it unpaid.
  const isStop = prefs?.creditLimitAction === 'BLOCK' && !(isOwner && billId)
  return {
    words: tr('This customer is over the credit limit or has overdue bills.'),
    isStop,
    mayGoOn: isStop && isOwner,
  }
}
