import { formatPaise } from '#/billing/units'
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

/**
 * Whoever has one of those names, and a commission to come. Every bill is read for that, and only for who may stand on a
 * sheet.
 */
function earnerCalled(shop: Shop, names: readonly string[]) {
  const isMeant = (known: string) => names.some((name) => isCalled(known, name))
  for (const book of [STAFF, MECHANICS, SALESMEN, AGENTS]) {
    if (shop.records(book.rates).count() === 0) continue
    if (!book.names(shop).some(isMeant)) continue
    const earner = earningsOf(shop, book, ALL_DAYS).find(
      ({ duePaise, name }) => duePaise > 0 && isMeant(name),
    )
    if (earner) return { book, ...earner }
  }
  return null
}

/** A cost, of which the sheet notes as much as is due: else it would go on owing that. */
export const paidAsCommission: FindOwed = ({ shop, spent, called, leftPaise }) => {
  const { partyName, gstRateBps, mode: paymentSource } = spent
  // On a bill with GST the tax comes on top of what was earned.
  if (!partyName || gstRateBps > 0 || shop.isLimited) return null
  // Typed by half, or in another script, it is the name of somebody on the shop's list.
  const earner = earnerCalled(shop, [partyName, ...called.map((party) => party.displayName)])
  if (!earner) return null
  const { book, name, personId, duePaise } = earner
  return {
    name,
    owedPaise: duePaise,
    // Whose wages are typed doesn't think of it.
    alone: `Commission of ${formatPaise(duePaise)} is due to ${name}. Does this pay it?`,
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
