import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { readHeldCarts } from '#/sell/till/held/heldFile'
import { findLocalInvoice } from '../localFinders'
import type { BillCart, ExchangeStart, VoiceHandoff } from '../rules/handOver'
import { type BillDraft, EMPTY_DRAFT } from './BillDraft'
import { clearDraft, readDraft } from './draftFile'
import { draftFromCart, liveCustomer } from './draftFromCart'
import { isPaidBy } from './paidByWalkIn'
import { readTexts } from './draftTexts'
import { leftOffText } from './leftOffText'
import { loadBill } from './loadBill'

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

async function startedFromCart(cart: BillCart, base?: BillDraft): Promise<StartedBill> {
  const { draft, leftOff } = await draftFromCart(cart, base)
  if (leftOff > 0) alert(leftOffText(leftOff))
  return started({ ...draft, isPaidNow: isPaidBy(draft.customer, draft) })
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

/** The phone went off before a copy was deleted: from it the bill would be made twice. */
const isDone = async (newId: string): Promise<boolean> =>
  newId !== '' &&
  ((await findLocalInvoice(newId)) !== null ||
    (await readHeldCarts()).some(({ id }) => id === newId))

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
    return startedFromCart(voiceDraft, {
      ...EMPTY_DRAFT,
      ...(tradeFields && { options: { tradeFields } }),
      leftovers: unmatched,
      spokenName: spokenCustomerName,
    })
  }
  if (cart) {
    const { harvestOn } = cart
    const options = harvestOn ? { tradeFields: { harvestOn } } : {}
    return startedFromCart(cart, { ...EMPTY_DRAFT, options })
  }
  const kept = await readDraft()
  if (!kept) return started(EMPTY_DRAFT)
  const texts = readTexts(kept.texts)
  if (await isDone(texts.newId)) {
    await clearDraft()
    return started(EMPTY_DRAFT)
  }
  const { draft, leftOff } = await draftFromCart(kept, { ...EMPTY_DRAFT, ...texts })
  // Nothing is left of it: there is nothing to tell either.
  return draft.customer || draft.rows.length > 0 ? started(draft, leftOff) : started(EMPTY_DRAFT)
}
