import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { checkYearOpen } from '../books/closedYears'
import { noteVersion } from '../history'
import { giveNumber } from '../numbers'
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
  if (before.status === 'DRAFT') return after
  const { balanceDuePaise } = countNotes(shop, bill.id)
  if (balanceDuePaise < Math.min(0, bill.balanceDuePaise)) {
    refuse(409, 'LESS_THAN_PAID', 'The bill would come to less than was already paid on it.')
  }
  return after
}

export function issueDebit(shop: Shop, id: string): Saved<SalesDebitNote> {
  const draft = salesDebitNotes(shop).get(id)
  if (draft.status === 'ISSUED') return draft
  checkNotCancelled(draft)
  const { contactId, buyerSnapshot } = billOfNote(shop, draft.originalInvoiceId)
  const noteDate = nowText(shop)
  checkYearOpen(shop, noteDate)
  const debitNoteNumber = giveNumber(shop, { documentType: 'sales-debit-note', id, date: noteDate })
  const note = salesDebitNotes(shop).change(id, {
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
