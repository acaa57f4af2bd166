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

interface Credit {
  /** What speaks against it, by the shop's rule for credit. */
  stop: CreditStop | null
  /** What of the unpaid part the customer has paid ahead. */
  onAccountPaise: number
}

/** What leaving so much unpaid means for a customer. */
export function useCredit(
  customer: Customer | null,
  billId: string | null,
  unpaidPaise: number,
): Credit {
  const prefs = useBillingPrefs()
  const { isOwner } = useMember()
  const buyer = unpaidPaise > 0 ? customer : null
  const debts = useDebts(buyer, billId)
  if (!buyer || !debts) return { stop: null, onAccountPaise: 0 }
  const { blocked, onAccountPaise } = localCredit(debts.bills, debts.paid, {
    termsDays: buyer.paymentTermsDays,
    now: Date.now(),
    billPaise: unpaidPaise,
    limitPaise: buyer.creditLimitPaise,
    openingPaise: debts.openingPaise,
    aheadPaise: debts.aheadPaise,
  })
  if (!blocked) return { stop: null, onAccountPaise }
  // A bill that stands already can keep no reason any more: the owner just leaves it unpaid.
  const isStop = prefs?.creditLimitAction === 'BLOCK' && !(isOwner && billId)
  // The button is grey then, and whoever reads this should know what to do.
  const words = isStop
    ? tr(
        'This customer is over the credit limit or has overdue bills. They pay now, or the owner lets it through.',
      )
    : tr('This customer is over the credit limit or has overdue bills.')
  return { stop: { words, isStop, mayGoOn: isStop && isOwner }, onAccountPaise }
}
