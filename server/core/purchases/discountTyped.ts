import { sumOf } from '#/billing/sumOf'
import { formatPaise } from '#/billing/units'
import { isFromSupplier } from '#/documents/purchases/expenses/rules/fromSupplier'
import { canReturn } from '#/documents/purchases/rules/canReturn'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import type { Income } from '../expenses/entries'
import { isCalled, suppliersCalled, suppliersOf } from '../parties/calledSo'
import { meantBy } from '../parties/meantBy'
import { isModuleOn } from '../settings/modules'
import { paidBills } from './answers'

const IN_CASH = /\bcash\b|नकद|कैश|રોકડ|કેશ/i

/** Of those whom half a name may mean none is taken for another. */
function suppliersMeant(shop: Shop, said: string) {
  const called = suppliersCalled(shop, said)
  if (called.length > 0) return called
  const meant = meantBy(shop, suppliersOf(shop), said)
  return meant.length === 1 ? meant : []
}

/**
 * A supplier's monthly discount comes off his bills, and no money moves: as income by cash it would lie in the drawer, and
 * all of the bill be owed still. What the bank got is seen there.
 */
export function checkNoDiscount(
  shop: Shop,
  { category, partyName, mode }: Pick<Income, 'category' | 'partyName' | 'mode'>,
): void {
  if (!partyName || !category || (mode !== 'CASH' && mode !== 'OTHER')) return
  if (!isFromSupplier(category) || IN_CASH.test(category)) return
  // Who could not write the note there is told no sum, either.
  if (!shop.can('purchases.write') || !isModuleOn(shop, 'purchases')) return
  const ids = new Set(suppliersMeant(shop, partyName).map(({ id }) => id))
  const open = paidBills(shop).filter(
    (bill) =>
      bill.payablePaise > 0 &&
      canReturn(bill) &&
      (bill.contactId ? ids.has(bill.contactId) : isCalled(bill.vendorName, partyName)),
  )
  const [bill] = open
  if (!bill) return
  const owed = formatPaise(sumOf(open, ({ payablePaise }) => payablePaise))
  refuse(
    409,
    'PAID_ELSEWHERE',
    `${bill.vendorName} is owed ${owed}. If this comes off it, open the bill under Purchases and choose “Supplier’s credit note” in its menu. If money did come, type “Discount paid in cash”.`,
  )
}
