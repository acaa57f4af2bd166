import type { PayMode } from '#/documents/purchases/rules/payModes'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Expense, expenses } from './entries'
import { keptBack, withTax } from './input'
import { openDay } from './openDay'

interface PaidOut {
  /** The head under which it is found again, and voided to take it back. */
  category: string
  partyName: string | null
  amountPaise: number
  mode: PayMode
  day: string
  notes?: string | null | undefined
}

/** Money that a desk paid to somebody, as an expense without GST. */
export function payOut(
  shop: Shop,
  { amountPaise, mode, day, notes, ...whose }: PaidOut,
): Saved<Expense> {
  return expenses(shop).add({
    ...withTax(shop, amountPaise, 0),
    ...whose,
    day: openDay(shop, day),
    mode,
    notes: notes ?? null,
    vendorGstin: null,
    bankAccountId: null,
    itcDecision: null,
    contractProjectId: null,
    vehicleNo: null,
    voidedAt: null,
    voidReason: null,
    ...keptBack({}),
  })
}
