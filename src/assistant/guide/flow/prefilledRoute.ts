/*
 * Maps a prepared action to the route of the matching form, carrying over what the card already
 * knows. Most cases hand the action to a `…StartOf` helper and adjust its result for the screen.
 * Null means that there is no form to open, so callers have to be ready for it.
 */
import { present } from '#/billing/present'
import { formatPaise, paiseToInput } from '#/billing/units'
import {
  estimateStartOf,
  expenseStartOf,
  itemStartOf,
  partyStartOf,
  purchaseStartOf,
  returnStartOf,
} from '#/sell/issued/change/rules/recordStart'
import { stateCodeOfSaid } from '#/assistant/actions/records/stateCodeOfSaid'
import type { PreparedAction } from '#/assistant/rules/preparedAction'
import { toVoiceHandoff } from '#/assistant/voice/toVoiceHandoff'
import type { Route } from '#/shell/areas'
import { currentSections } from '#/trade/useSections'

/** The full form of what stands on a card, filled with what the card holds. */
export async function prefilledRoute(prepared: PreparedAction): Promise<Route | null> {
  switch (prepared.action) {
    case 'sale': {
      // Prices are matched to the draft's lines by position. A missing one stays null, while a
      // price of 0 is kept, because only null and undefined are tested.
      const prices = prepared.draft.lines.map((_, at) => {
        const price = prepared.prices[at]
        return price === null || price === undefined ? null : paiseToInput(price)
      })
      return { name: 'newInvoice', voiceDraft: await toVoiceHandoff(prepared.draft, prices) }
    }
    case 'payment': {
      // A party that was matched gives its name and contact id; otherwise the spoken name fills
      // the field without an id, and with neither the field is empty.
      const { party, spokenParty, amountPaise, paidBy } = prepared
      const prefill = {
        party: party?.name ?? spokenParty ?? '',
        contactId: party?.contactId,
        amountPaise,
        mode: paidBy,
      }
      return { name: 'recordPayment', direction: 'in', prefill }
    }
    case 'item': {
      // Price and unit are taken out so that null can become undefined, and the price gets the
      // name that the form uses.
      const { sellingPricePaise, unit, ...start } = itemStartOf(prepared)
      const pricePaise = sellingPricePaise ?? undefined
      return { name: 'items', newItem: present({ ...start, pricePaise, unit: unit ?? undefined }) }
    }
    case 'customer':
    case 'supplier': {
      // Both share one start and differ only in the list that opens.
      const name = prepared.action === 'customer' ? 'customers' : 'suppliers'
      const partyStart = partyStartOf(prepared, stateCodeOfSaid)
      return { name, startAdding: true, partyStart }
    }
    case 'purchase': {
      const start = purchaseStartOf(prepared)
      // The form knows the rate of each item. One that came along would count as chosen by hand, also where none is charged.
      const lines = start.lines.map((line) => (line.productId ? { ...line, gstRate: '' } : line))
      // Sections may be unknown, which counts as no scrap; the `scrap` key is then left out, not
      // set to false.
      const isScrap = currentSections()?.includes('scrap') === true
      return {
        name: 'newPurchaseBill',
        guide: { ...start, lines },
        ...(isScrap && { scrap: true }),
      }
    }
    case 'quotation':
      return { name: 'estimates', start: estimateStartOf(prepared) }
    case 'expense': {
      const { expense } = prepared
      // `what` may be missing on the card, so it becomes an empty string here.
      const start = expenseStartOf({ expense: { ...expense, what: expense.what ?? '' } })
      return { name: 'expenses', start }
    }
    case 'pay_supplier': {
      const { party, isAdvance, unpaidPattis } = prepared
      if (!party || !unpaidPattis) return { name: 'suppliers' }
      // An advance belongs to no patti, so the list is emptied and the farmer's page opens. With
      // one unpaid patti that patti opens; with two, `others` holds one and it is the farmer's
      // page again.
      const [patti, ...others] = isAdvance ? [] : unpaidPattis
      // Of several he picks on the farmer's page.
      return patti && others.length === 0
        ? { name: 'mandi', view: { mode: 'patti', id: patti } }
        : { name: 'mandi', view: { mode: 'farmer', id: party.contactId } }
    }
    case 'credit_note': {
      const { invoice, reason } = prepared
      // A return starts from an invoice, so without one there is no form to fill.
      if (!invoice) return null
      const label = `${invoice.number} · ${formatPaise(invoice.totalPaise)}`
      return {
        name: 'creditNotes',
        fromInvoice: { serverId: invoice.id, label },
        returnStart: { ...returnStartOf(prepared), ...(reason && { reason }) },
      }
    }
    default:
      return null
  }
}
