import { rupeesToPaise } from '#/billing/units'
import { oldItemValuePaise } from '#/sell/issued/detail/rules/oldItem'
import type { BillDraft, PaidEntry } from '../draft/BillDraft'
import type { Bill } from '../estimate/Bill'

/** What is left to be paid in money: old gold, or an old phone, that is handed in pays its part. */
export const toPayPaise = (
  totalPaise: number,
  tradeFields: Parameters<typeof oldItemValuePaise>[0],
) => Math.max(0, totalPaise - oldItemValuePaise(tradeFields))

/**
 * What the customer is asked for: their money on account pays its part without anybody's doing. Of a bill that is dated
 * back, what came later paid nothing that day.
 */
export const leftToPayPaise = ({
  toPayPaise: paise,
  credit,
}: Pick<Bill, 'toPayPaise' | 'credit'>) =>
  Math.max(0, paise - (credit?.paidByThenPaise ?? credit?.onAccountPaise ?? 0))

/** What the customer pays when the bill is made. One entry without an amount stands for all that is left. */
export function paidNowPaise(
  { bill, isPaidNow, paid }: Pick<BillDraft, 'bill' | 'isPaidNow' | 'paid'>,
  leftPaise: number,
  counts: (entry: PaidEntry) => boolean = () => true,
): number {
  if (bill || !isPaidNow) return 0
  const isWhole = paid.length === 1 && paid[0]?.amount.trim() === ''
  return paid
    .filter(counts)
    .reduce((sum, { amount }) => sum + (isWhole ? leftPaise : (rupeesToPaise(amount) ?? 0)), 0)
}
