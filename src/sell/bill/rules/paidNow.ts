import { rupeesToPaise } from '#/billing/units'
import type { BillDraft, PaidEntry } from '../draft/BillDraft'

/** What the customer pays when the bill is made. One entry without an amount stands for all of the bill. */
export function paidNowPaise(
  { bill, isPaidNow, paid }: Pick<BillDraft, 'bill' | 'isPaidNow' | 'paid'>,
  totalPaise: number,
  counts: (entry: PaidEntry) => boolean = () => true,
): number {
  if (bill || !isPaidNow) return 0
  const isWhole = paid.length === 1 && paid[0]?.amount.trim() === ''
  return paid
    .filter(counts)
    .reduce((sum, { amount }) => sum + (isWhole ? totalPaise : (rupeesToPaise(amount) ?? 0)), 0)
}
