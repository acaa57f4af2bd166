import { cachedBillingPrefs } from '#/settings/business/billingPrefs'
import { findLocalCustomer } from '../localFinders'
import type { BillCart } from '../rules/handOver'
import { type BillDraft, EMPTY_DRAFT } from './BillDraft'
import { rowsFromForms } from './rowsFromForms'

export async function liveCustomer(id: string | null) {
  const customer = id ? await findLocalCustomer(id) : null
  return customer?.deletedAt === null ? customer : null
}

/** The bill that a hand-over describes, and how many of its lines are gone. */
export async function draftFromCart(
  { customerId, lines }: BillCart,
  base: BillDraft = EMPTY_DRAFT,
): Promise<{ draft: BillDraft; leftOff: number }> {
  const { priceIncludesTaxDefault } = await cachedBillingPrefs()
  const [customer, rows] = await Promise.all([
    liveCustomer(customerId),
    rowsFromForms(lines, priceIncludesTaxDefault),
  ])
  return { draft: { ...base, customer, rows }, leftOff: lines.length - rows.length }
}
