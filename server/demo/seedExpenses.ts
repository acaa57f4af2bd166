/*
 * Books a few weeks of running costs and one scrap sale as other income. Both kinds of entry get
 * their amounts and defaults from entryOf; spend adds the fields that only an expense has.
 */
import { indiaDay } from '#/billing/indiaDay'
import type { PayMode } from '#/documents/purchases/rules/payModes'
import { expenses, otherIncome } from '../core/expenses/entries'
import { emptyEntry, emptyExpense, withTax } from '../core/expenses/input'
import { debtPaid } from '../core/expenses/taxPaid'
import type { Shop } from '../frame/shop'

const DAY_MS = 86_400_000
export const LANDLORD = 'Jagdish Shah'

type Spent = readonly [
  category: string | null,
  partyName: string | null,
  mode: PayMode,
  rupees: number,
  gstRateBps?: number,
]

/**
 * The spread order matters: defaults first, then the amounts, then the given fields. Rupees become
 * paise, so 799 is passed as 79_900, and a rate of 1800 basis points is 18%.
 */
const entryOf = (
  shop: Shop,
  day: string,
  [category, partyName, mode, rupees, gstRateBps = 0]: Spent,
) => ({
  ...emptyEntry(shop, day),
  ...withTax(shop, rupees * 100, gstRateBps),
  category,
  partyName,
  mode,
})

export function spend(shop: Shop, day: string, spent: Spent): void {
  const entry = entryOf(shop, day, spent)
  expenses(shop).add({
    ...emptyExpense(shop, day),
    ...entry,
    paidDebt: debtPaid(shop, { ...entry, paise: entry.totalPaise }),
  })
}

/** What a shop spends beside its goods. */
export function seedExpenses(shop: Shop): void {
  // One with a past has paid its own.
  if (expenses(shop).first({ partyName: LANDLORD })) return
  const dayAt = (daysAgo: number): string => indiaDay(shop.db.now() - daysAgo * DAY_MS)
  // This payment to LANDLORD is what the check above finds, so a second run adds nothing.
  spend(shop, dayAt(20), ['Rent', LANDLORD, 'BANK', 9_000])
  spend(shop, dayAt(12), ['Electricity', 'Electricity office', 'UPI', 2_340])
  spend(shop, dayAt(6), ['Phone & internet', null, 'UPI', 799, 1800])
  spend(shop, dayAt(3), [null, null, 'CASH', 450])
  spend(shop, dayAt(1), ['Tea & snacks', null, 'CASH', 160])
  const scrap = entryOf(shop, dayAt(9), ['Scrap sale', 'Raju Bhangarwala', 'CASH', 620])
  otherIncome(shop).add(scrap)
}
