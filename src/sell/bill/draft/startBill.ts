import { tr } from '../../../i18n/tr'
import { alert } from '../../../platform/alert'
import { cachedBillingPrefs } from '../../../settings/business/billingPrefs'
import { findLocalCustomer, findLocalInvoice } from '../localFinders'
import type { BillCart, ExchangeStart, VoiceHandoff } from '../rules/handOver'
import { type BillDraft, EMPTY_DRAFT } from './BillDraft'
import { readDraft } from './draftFile'
import { loadBill } from './loadBill'
import { rowsFromForms } from './rowsFromForms'

/** What the editor may be opened with; the first that is there counts. */
export interface BillStart {
  editId?: string | undefined
  exchange?: ExchangeStart | undefined
  voiceDraft?: VoiceHandoff | undefined
  cart?: BillCart | undefined
}

export interface StartedBill {
  draft: BillDraft
  /** How many items of a bill that was picked up again are gone; null when none was. */
  leftOff: number | null
}

const started = (draft: BillDraft, leftOff: number | null = null): StartedBill => ({
  draft,
  leftOff,
})

async function liveCustomer(id: string | null) {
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

/** Null for a bill that cannot be changed any more, after it was said why. */
async function billToChange(id: string): Promise<StartedBill | null> {
  const bill = await findLocalInvoice(id)
  if (!bill) return started(EMPTY_DRAFT)
  if (!bill.offlineNumber) return started(await loadBill(bill))
  alert(
    tr('This bill is already issued'),
    tr('It has its final number. To change it, make a credit note after it syncs.'),
  )
  return null
}

export async function startBill(start: BillStart): Promise<StartedBill | null> {
  const { editId, exchange, voiceDraft, cart } = start
  if (editId) return billToChange(editId)
  if (exchange) {
    const customer = await liveCustomer(exchange.contactId)
    const options = { tradeFields: exchange.oldGold }
    return started({ ...EMPTY_DRAFT, customer, options, notes: exchange.note })
  }
  if (voiceDraft) {
    const { tradeFields, unmatched, spokenCustomerName } = voiceDraft
    const { draft } = await draftFromCart(voiceDraft, {
      ...EMPTY_DRAFT,
      ...(tradeFields && { options: { tradeFields } }),
      leftovers: unmatched,
      spokenName: spokenCustomerName,
    })
    return started(draft)
  }
  if (cart) return started((await draftFromCart(cart)).draft)
  const kept = await readDraft()
  if (!kept) return started(EMPTY_DRAFT)
  const { draft, leftOff } = await draftFromCart(kept)
  // Nothing is left of it: there is nothing to tell either.
  return draft.customer || draft.rows.length > 0 ? started(draft, leftOff) : started(EMPTY_DRAFT)
}
