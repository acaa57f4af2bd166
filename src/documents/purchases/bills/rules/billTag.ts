import { payableBadge, type StatusBadge } from '#/billing/paymentState'
import type { DocTag } from '#/ui/doc/Tag'
import type { PurchaseBillSummary } from '#/documents/purchases/client'

type Paid = Pick<PurchaseBillSummary, 'stage' | 'totalPaise' | 'paidPaise' | 'dueDate'>

const TONES: Record<StatusBadge['tone'], DocTag['tone']> = {
  success: 'done',
  danger: 'bad',
  warning: 'wait',
  neutral: 'off',
}

/** How far a supplier's bill is paid. */
export function billTag({ stage, totalPaise, paidPaise, dueDate }: Paid, amount = false): DocTag {
  const badge = payableBadge(
    {
      isDraft: stage === 'DRAFT',
      totalPaise,
      paidPaise,
      dueDate: dueDate ? Date.parse(dueDate) : null,
    },
    { amount },
  )
  return badge ? { label: badge.label, tone: TONES[badge.tone] } : { label: '' }
}
