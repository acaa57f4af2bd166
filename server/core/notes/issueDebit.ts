/*
 * Takes a debit note on a sales bill from draft to issued or cancelled. Drafting, changing and
 * issuing all price the lines through chargedOn, against the bill as asCorrected gives it, so the
 * stored figures are worked out here and not taken from the caller. A draft leaves the bill's sums
 * alone. Issuing a note, or changing an issued one, is followed by countNotes, which writes the
 * new debited sum and balance on the bill.
 */
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import { checkYearOpen } from '../books/closedYears'
import { noteVersion } from '../changes/history'
import { giveNumber } from '../documents/numbers'
import { checkPaid } from '../payments/apply'
import {
  billOfNote,
  checkNotCancelled,
  checkNotCorrection,
  checkNotIssued,
  type NoteText,
  nowText,
} from './common'
import { asCorrected, checkNotCorrectedSince } from './corrected'
import { chargedOn, type ExtraLine, type SalesDebitNote, salesDebitNotes } from './debitNotes'
import { countNotes } from './onBill'

export function draftDebit(
  shop: Shop,
  { originalInvoiceId, reason, lines }: NoteText<ExtraLine> & { originalInvoiceId: string },
): Saved<SalesDebitNote> {
  const bill = billOfNote(shop, originalInvoiceId)
  const { contactId, buyerSnapshot } = bill
  const charged = chargedOn(asCorrected(shop, bill), lines)
  return salesDebitNotes(shop).add({
    status: 'DRAFT',
    debitNoteNumber: null,
    noteDate: nowText(shop),
    reason,
    contactId,
    buyerSnapshot,
    originalInvoiceId,
    ...charged.figures,
    lines: charged.lines,
  })
}

export function changeDebit(
  shop: Shop,
  id: string,
  { reason, lines }: NoteText<ExtraLine>,
): Saved<SalesDebitNote> {
  const before = salesDebitNotes(shop).get(id)
  checkNotCancelled(before)
  checkNotCorrection(before)
  const bill = billOfNote(shop, before.originalInvoiceId)
  // An issued note may still change, but only while the year of its own date is open and no later
  // correction stands against it. A draft skips both checks, since it gets a new date when it is
  // issued.
  if (before.status === 'ISSUED') {
    checkYearOpen(shop, before.noteDate)
    checkNotCorrectedSince(shop, before)
  }
  const charged = chargedOn(asCorrected(shop, bill), lines)
  const after = salesDebitNotes(shop).change(id, {
    reason,
    ...charged.figures,
    lines: charged.lines,
  })
  // The bill's sums count issued notes only, so a changed draft has nothing to recount.
  if (before.status === 'DRAFT') return after
  countNotes(shop, bill.id)
  checkPaid(shop, bill)
  return after
}

/** What was sold in place of it was not agreed at this price. */
function checkStillBilled(bill: Bill, { lines }: SalesDebitNote): void {
  // A line that left the bill gives undefined here, which differs from its name too, so removed
  // and renamed lines are both refused.
  const names = new Map(bill.lines.map((line) => [line.id, line.sourceName]))
  const gone = lines.find((line) => names.get(line.originalInvoiceLineId) !== line.sourceName)
  if (gone) {
    refuse(
      409,
      'NOT_ON_BILL',
      `${gone.sourceName} is not on this bill any more. Change this draft first.`,
    )
  }
}

export function issueDebit(shop: Shop, id: string): Saved<SalesDebitNote> {
  const draft = salesDebitNotes(shop).get(id)
  // Issuing twice gives back the same note, without a second number or version.
  if (draft.status === 'ISSUED') return draft
  checkNotCancelled(draft)
  const bill = billOfNote(shop, draft.originalInvoiceId)
  const noteDate = nowText(shop)
  checkYearOpen(shop, noteDate)
  // The bill may have been corrected since: its tax, its buyer, or what was sold.
  checkStillBilled(bill, draft)
  const { lines, figures } = chargedOn(asCorrected(shop, bill), draft.lines)
  const { contactId, buyerSnapshot } = bill
  // The number is taken only after the checks and the pricing, so a refused draft does not use one
  // up.
  const debitNoteNumber = giveNumber(shop, { documentType: 'sales-debit-note', id, date: noteDate })
  const note = salesDebitNotes(shop).change(id, {
    ...figures,
    lines,
    status: 'ISSUED',
    debitNoteNumber,
    noteDate,
    contactId,
    buyerSnapshot,
  })
  noteVersion({ shop }, 'sales_debit_note', 'original', note)
  countNotes(shop, note.originalInvoiceId)
  return note
}

export function cancelDebitDraft(shop: Shop, id: string): Saved<SalesDebitNote> {
  checkNotIssued(salesDebitNotes(shop).get(id))
  return salesDebitNotes(shop).change(id, { status: 'CANCELLED' })
}
