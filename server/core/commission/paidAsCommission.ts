import type { Shop } from '../../frame/shop'
import { MECHANICS } from '../autoParts/commission'
import { ALL_DAYS } from '../books/voucher'
import type { FindOwed } from '../expenses/payOwed'
import { AGENTS } from '../garments/agents'
import { SALESMEN } from '../garments/salesmen'
import { STAFF } from '../jobs/staff/staffSheet'
import { isCalled } from '../parties/calledSo'
import { earningsOf } from './earnings'
import { addPayout } from './pay'

/** Whoever of that name has a commission to come. Every bill is read for that, and only for who may stand on a sheet. */
function earnerCalled(shop: Shop, name: string) {
  for (const book of [STAFF, MECHANICS, SALESMEN, AGENTS]) {
    if (shop.records(book.rates).count() === 0) continue
    if (!book.names(shop).some((one) => isCalled(one, name))) continue
    const earner = earningsOf(shop, book, ALL_DAYS).find(
      (row) => row.duePaise > 0 && isCalled(row.name, name),
    )
    if (earner) return { book, ...earner }
  }
  return null
}

/** A cost, of which the sheet notes as much as is due: else it would go on owing that. */
export const paidAsCommission: FindOwed = ({ shop, spent, leftPaise }) => {
  const { partyName, gstRateBps, mode: paymentSource } = spent
  // On a bill with GST the tax comes on top of what was earned.
  if (!partyName || gstRateBps > 0 || shop.isLimited) return null
  const earner = earnerCalled(shop, partyName)
  if (!earner) return null
  const { book, name, personId, duePaise } = earner
  return {
    name,
    owedPaise: duePaise,
    paise: Math.min(leftPaise, duePaise),
    takesRest: 'more',
    pay: (paise, spend) => {
      const isMore = paise > duePaise && { amountPaise: duePaise, isPart: true as const }
      const { id: expenseId } = spend(paise, book.category)
      const paid = { personId, amountPaise: paise, paymentSource, paymentId: null, expenseId }
      addPayout(shop, book, { ...paid, ...isMore })
    },
  }
}
