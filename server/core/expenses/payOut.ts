import { stateOfGstin } from '#/billing/placeOfSupply'
import type { PayMode } from '#/documents/purchases/rules/payModes'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { fromDrawerHere } from '../till/shiftRecords'
import { type Expense, expenses, type KeptBack } from './entries'
import { emptyExpense, keptBack, withTax } from './input'
import { openDay } from './openDay'

export interface PaidOut {
  /** The head under which it is found again, and voided to take it back. */
  category: string
  partyName: string | null
  amountPaise: number
  mode: PayMode
  day: string
  notes?: string | null | undefined
  /** Of somebody who charges it. */
  gst?: GstInside | undefined
  /** The account that it was said to have left. */
  bankAccountId?: string | null
  /** What tax was kept back from it. */
  kept?: KeptBack
}

/** An amount that has GST in it: what it was before, and who is paid the tax. */
export interface GstInside {
  taxablePaise: number
  gstRateBps: number
  vendorGstin: string
}

/** Money that a desk paid to somebody, as an expense. */
export function payOut(
  shop: Shop,
  { amountPaise, mode, day, notes, gst, bankAccountId = null, kept, ...whose }: PaidOut,
): Saved<Expense> {
  const { taxablePaise, gstRateBps, vendorGstin } = gst ?? {
    taxablePaise: amountPaise,
    gstRateBps: 0,
    vendorGstin: null,
  }
  const state = stateOfGstin(vendorGstin ?? '') ?? undefined
  const paid = { mode, bankAccountId, day: openDay(shop, day) }
  return expenses(shop).add({
    ...emptyExpense(shop, paid.day),
    // What was paid is the total, also where no amount before GST comes to it.
    ...withTax(shop, taxablePaise, gstRateBps, state, amountPaise - taxablePaise),
    ...whose,
    ...paid,
    ...fromDrawerHere(shop, paid),
    notes: notes ?? null,
    vendorGstin,
    ...keptBack(kept ?? {}),
  })
}
