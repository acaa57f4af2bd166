import { tr } from '../../../i18n/tr'
import { expiredPicked } from '../../till/rules/batches'
import { itemKeyOf } from '../draft/billRow'
import type { BillCheck } from './BillCheck'

/** A batch that was picked by hand and has expired since, on a bill that was held. One that was sold stays. */
export const expiredProblem: BillCheck = ({ draft, shop, bill }) => {
  if (!bill.modes.pharmacy || draft.bill !== null) return null
  const isExpired = draft.rows.some((row) => {
    const key = itemKeyOf(row)
    return expiredPicked(shop.batches.get(key), draft.batches[key]?.batchId, shop.now)
  })
  return isExpired ? tr('Expired medicine cannot be sold. Pick another batch.') : null
}
