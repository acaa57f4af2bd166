/*
 * Turns a handed-over cart into a bill draft: the customer is looked up first, since the rows are
 * priced for him, and the rest of the base draft is carried over.
 */
import { cachedBillingPrefs } from '#/settings/business/billingPrefs'
import { findLocalCustomer } from '../localFinders'
import type { BillCart } from '../rules/handOver'
import { type BillDraft, EMPTY_DRAFT } from './BillDraft'
import { offMrp } from './offMrp'
import { rowsFromForms } from './rowsFromForms'

/**
 * A deleted customer counts as none, as does a null id.
 */
export async function liveCustomer(id: string | null) {
  const customer = id ? await findLocalCustomer(id) : null
  return customer?.deletedAt === null ? customer : null
}

/** The bill that a hand-over describes, and how many of its lines are gone. */
export async function draftFromCart(
  { customerId, lines }: BillCart,
  base: BillDraft = EMPTY_DRAFT,
): Promise<{ draft: BillDraft; leftOff: number }> {
  const [{ priceIncludesTaxDefault }, customer] = await Promise.all([
    cachedBillingPrefs(),
    liveCustomer(customerId),
  ])
  const forCustomer = offMrp({ customer, options: base.options })
  const day = base.billDay || undefined
  const rows = await rowsFromForms(lines, priceIncludesTaxDefault, forCustomer, day)
  // The loss is counted by difference: 5 lines that give 3 rows leave 2 off.
  return { draft: { ...base, customer, rows }, leftOff: lines.length - rows.length }
}
