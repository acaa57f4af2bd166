import { payableBadge, type StatusBadge } from '#/billing/paymentState'
import type { DocTag } from '#/ui/doc/Tag'
import type { PurchaseBillSummary } from '#/documents/purchases/client'

type Paid = Pick<
  PurchaseBillSummary,
  'stage' | 'totalPaise' | 'returnedPaise' | 'owedBackPaise' | 'paidPaise' | 'dueDate'
>

const TONES: Record<StatusBadge['tone'], DocTag['tone']> = {
  success: 'done',
  danger: 'bad',
  warning: 'wait',
  neutral: 'off',
}

/** How far a supplier's bill is paid. */
export function billTag(
  { stage, totalPaise, returnedPaise = 0, owedBackPaise = 0, paidPaise, dueDate }: Paid,
  amount = false,
): DocTag {
  const badge = payableBadge(
    {
      isDraft: stage === 'DRAFT',
      // Goods that went back are not to be paid, nor what the supplier owed.
      totalPaise: totalPaise - returnedPaise - owedBackPaise,
      paidPaise,
      dueDate: dueDate ? Date.parse(dueDate) : null,
    },
    { amount },
  )
  return badge ? { label: badge.label, tone: TONES[badge.tone] } : { label: '' }
}
