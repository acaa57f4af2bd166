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
  /** Where all of it is paid now: what of it their money would pay, if it was left on credit. */
  unusedPaise: number
}

const NOTHING: Credit = { stop: null, onAccountPaise: 0, unusedPaise: 0 }

/**
 * What leaving so much unpaid means for a customer.
 * @param wholePaise all that is to be paid, where some of it could be left on credit
 */
export function useCredit(
  customer: Customer | null,
  billId: string | null,
  unpaidPaise: number,
  wholePaise = 0,
): Credit {
  const prefs = useBillingPrefs()
  const { isOwner } = useMember()
  const billPaise = unpaidPaise || wholePaise
  const buyer = billPaise > 0 ? customer : null
  const debts = useDebts(buyer, billId)
  if (!buyer || !debts) return NOTHING
  const { blocked, onAccountPaise } = localCredit(debts.bills, debts.paid, {
    termsDays: buyer.paymentTermsDays,
    now: Date.now(),
    billPaise,
    limitPaise: buyer.creditLimitPaise,
    openingPaise: debts.openingPaise,
    aheadPaise: debts.aheadPaise,
  })
  if (unpaidPaise === 0) return { ...NOTHING, unusedPaise: onAccountPaise }
  if (!blocked) return { ...NOTHING, onAccountPaise }
  // A bill that stands already can keep no reason any more: the owner just leaves it unpaid.
  const isStop = prefs?.creditLimitAction === 'BLOCK' && !(isOwner && billId)
  // The button is grey then, and whoever reads this should know what to do.
  const words = isStop
    ? tr(
        'This customer is over the credit limit or has overdue bills. They pay now, or the owner lets it through.',
      )
    : tr('This customer is over the credit limit or has overdue bills.')
  return { ...NOTHING, stop: { words, isStop, mayGoOn: isStop && isOwner }, onAccountPaise }
}
