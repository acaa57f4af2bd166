import type { ExchangeRequest, ExchangeResult } from '#/desks/retail/offers/exchange/client'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Bill, bills, createDraft, issueBill } from '../bills/bills'
import { checkCredit } from '../bills/followers'
import { takeMakerOf } from '../bills/makerOf'
import { asPriced, atOwnPrices } from '../bills/makeDraft'
import { toAskOn } from '../figures/owedInAll'
import type { CreditNote } from '../notes/creditNotes'
import { draftCredit, issueCredit } from '../notes/issueCredit'
import { payBackOf } from '../notes/payBack'
import { allocate } from '../payments/apply'
import { refundOfBill } from '../payments/giveBack'
import { payBill } from '../payments/payBill'
import { holdCredit } from '../payments/take'
import { listOf } from '../prices/priceLists'
import { fieldOf } from '../reports/trade/billFacts'

/** What the old bill has too much of by now pays the new one: no money is handed over. */
function moveMoney(shop: Shop, note: Saved<CreditNote>, { id, balanceDuePaise }: Saved<Bill>) {
  const { owedPaise } = payBackOf(shop, note)
  const amountPaise = Math.min(owedPaise, balanceDuePaise)
  if (amountPaise <= 0) return 0
  const { contactId, reason, creditNoteNumber: reference, originalInvoiceId } = note
  refundOfBill(shop.whole, originalInvoiceId, {
    source: 'OTHER',
    isKept: true,
    amountPaise,
    reason,
    reference,
    creditNoteId: note.id,
  })
  const held = holdCredit(shop, { contactId, amountPaise, reference, storeCreditOf: note.id })
  allocate(shop, held.id, [{ invoiceId: id, amountPaise }])
  return amountPaise
}

/** Goods come back from a bill and others go out, in one step. */
export function exchange(
  shop: Shop,
  { originalInvoiceId, returnLines, newBill, reason, ...terms }: ExchangeRequest,
): ExchangeResult {
  const { paidBy, creditOverrideReason } = terms
  const old = bills(shop).get(originalInvoiceId)
  const { id: noteId } = draftCredit(shop, { originalInvoiceId, reason, lines: [...returnLines] })
  const note = issueCredit(shop, noteId)
  const agentName = fieldOf(old, 'agentName')
  const input = {
    contactId: old.contactId,
    invoiceDate: new Date(shop.madeAt()).toISOString(),
    placeOfSupplyStateCode: old.placeOfSupplyStateCode,
    priceListId: listOf(shop, old.contactId),
    // Whoever sold the goods that came back, or brought the buyer, earns on those that go out.
    ...(old.salespersonUserId && { salespersonUserId: old.salespersonUserId }),
    ...(agentName && { tradeFields: { agentName } }),
    lines: atOwnPrices(shop, [...newBill.lines]),
  }
  const draft = createDraft(shop, asPriced(shop, input))
  takeMakerOf(shop, draft.id, { kind: 'invoice', id: old.id })
  const issued = issueBill(shop, draft.id, { creditOverrideReason, askCredit: false })
  const movedPaidPaise = moveMoney(shop, note, issued)
  const unpaid = bills(shop).get(issued.id)
  if (paidBy) payBill(shop, unpaid, { source: paidBy, amountPaise: toAskOn(shop, unpaid) })
  const bill = bills(shop).get(issued.id)
  // What takes the place of goods that were owed for lends nothing more.
  const forgivenPaise = old.balanceDuePaise - bills(shop).get(old.id).balanceDuePaise
  if (bill.balanceDuePaise > forgivenPaise && !creditOverrideReason) checkCredit(shop, bill)
  return {
    creditNote: { id: note.id, creditNoteNumber: note.creditNoteNumber },
    invoice: { id: bill.id, invoiceNumber: bill.invoiceNumber },
    returnedPaise: note.totalPaise,
    newBillPaise: bill.totalPaise,
    movedPaidPaise,
    refundDuePaise: payBackOf(shop, note).owedPaise,
    // Not what the customer has paid on account.
    balanceDuePaise: toAskOn(shop, bill),
  }
}
