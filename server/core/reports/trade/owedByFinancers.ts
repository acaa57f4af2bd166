import type { Shop } from '#server/frame/shop'
import { leftOnBills } from '../../figures/leftOnBills'
import { billsHaving, EVER_SOLD, fieldOf } from './billFacts'

/** What the customers' lenders have not paid the shop yet, by bill. */
export function owedByFinancers(shop: Shop) {
  const sold = billsHaving(shop, 'emiFinancer', [], EVER_SOLD)
  const leftOn = leftOnBills(shop, sold)
  return sold
    .map((bill) => ({ bill, financer: fieldOf(bill, 'emiFinancer'), owedPaise: leftOn(bill) }))
    .filter(({ financer, owedPaise }) => owedPaise > 0 && financer !== '')
}
