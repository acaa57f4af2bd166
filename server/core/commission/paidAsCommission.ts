import { formatPaise } from '#/billing/units'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { MECHANICS } from '../autoParts/commission'
import { ALL_DAYS } from '../books/voucher'
import type { PaidElsewhere } from '../expenses/paidElsewhere'
import { isCalled } from '../expenses/saysNothing'
import { AGENTS } from '../garments/agents'
import { SALESMEN } from '../garments/salesmen'
import { STAFF } from '../jobs/staff/staffSheet'
import { earningsOf } from './earnings'
import { addPayout } from './pay'

const COMMISSION = /commission|कमीशन|કમિશન/i

/** Whoever of that name has a commission to come. Without any rate nobody has, and no bill needs to be read. */
function earnerCalled(shop: Shop, name: string) {
  for (const book of [STAFF, MECHANICS, SALESMEN, AGENTS]) {
    if (shop.records(book.rates).count() === 0) continue
    const earner = earningsOf(shop, book, ALL_DAYS).find(
      (row) => row.duePaise > 0 && isCalled(row.name, name),
    )
    if (earner) return { book, ...earner }
  }
  return null
}

/** “Commission” and a name say who was paid: else the sheet would go on owing it. */
export const paidAsCommission: PaidElsewhere = (shop, spent) => {
  const { category, partyName, gstRateBps, totalPaise: amountPaise, mode: paymentSource } = spent
  // On a bill with GST the tax comes on top of what was earned.
  if (!partyName || !COMMISSION.test(category ?? '') || gstRateBps > 0 || shop.isLimited) return
  const earner = earnerCalled(shop, partyName)
  if (!earner) return
  const { book, name, personId, duePaise } = earner
  if (amountPaise > duePaise) {
    refuse(
      409,
      'MORE_THAN_DUE',
      `Only ${formatPaise(duePaise)} of commission is due to ${name}. Type the rest as another expense, such as wages.`,
    )
  }
  const paid = { personId, amountPaise, paymentSource, paymentId: null }
  return (expenseId) => void addPayout(shop, book, { ...paid, expenseId })
}
