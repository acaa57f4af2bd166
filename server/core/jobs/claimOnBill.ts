import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { type Bill, bills, inputs } from '../bills/bills'
import { noteVersion } from '../changes/history'
import { insuredPaise, insurerLine } from './insurerShare'
import { jobBills } from './jobBills'
import type { Job } from './jobs'

const withClaim = (bill: Saved<Bill>, insurerPays: string | null) => ({ ...bill, insurerPays })

/**
 * A claim that changes after the bill is issued. Whoever could raise the insurer's part alone would hide what a
 * customer owes, and keep the cash.
 */
export function followClaim(shop: Shop, before: Saved<Job>, after: Saved<Job>): void {
  const bill = jobBills.billOf(shop, after)
  // A draft is written anew.
  if (bill?.status !== 'ISSUED') return
  if (insuredPaise(after) > insuredPaise(before) && !shop.can('billing.refund')) {
    refuse(
      409,
      'CLAIM_AFTER_BILL',
      'The bill is issued, and its customer would owe less. Only someone who may refund can do that: ask the shop owner.',
    )
  }
  const [was, is] = [insurerLine(before), insurerLine(after)]
  if (was === is) return
  // On what it is priced from, too: the next change of the bill begins there.
  const tradeFields = { ...bill.tradeFields, insurerPays: is }
  inputs(shop).change(bill.id, { tradeFields })
  const changed = bills(shop).change(bill.id, { tradeFields })
  noteVersion({ shop }, 'invoice', 'edit', withClaim(changed, is), { before: withClaim(bill, was) })
}
