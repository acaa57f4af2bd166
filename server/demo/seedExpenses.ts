import { indiaDay } from '#/billing/indiaDay'
import type { PayMode } from '#/documents/purchases/rules/payModes'
import { expenses, otherIncome } from '../core/expenses/entries'
import { emptyEntry, emptyExpense, withTax } from '../core/expenses/input'
import type { Shop } from '../frame/shop'

const DAY_MS = 86_400_000

/** What a shop spends beside its goods. */
export function seedExpenses(shop: Shop): void {
  const dayAt = (daysAgo: number): string => indiaDay(shop.db.now() - daysAgo * DAY_MS)
  const entry = (
    daysAgo: number,
    category: string | null,
    partyName: string | null,
    mode: PayMode,
    rupees: number,
    gstRateBps = 0,
  ) => ({
    ...emptyEntry(shop, dayAt(daysAgo)),
    ...withTax(shop, rupees * 100, gstRateBps),
    category,
    partyName,
    mode,
  })
  const spent = [
    entry(20, 'Rent', 'Jagdish Shah', 'BANK', 9_000),
    entry(12, 'Electricity', 'Electricity office', 'UPI', 2_340),
    entry(6, 'Phone & internet', null, 'UPI', 799, 1800),
    entry(3, null, null, 'CASH', 450),
    entry(1, 'Tea & snacks', null, 'CASH', 160),
  ]
  for (const one of spent) expenses(shop).add({ ...emptyExpense(shop, one.day), ...one })
  otherIncome(shop).add(entry(9, 'Scrap sale', 'Raju Bhangarwala', 'CASH', 620))
}
