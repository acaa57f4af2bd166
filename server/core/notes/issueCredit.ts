/*
 * Takes a credit note through drafting, changing, issuing and cancelling. Its amounts are worked
 * out anew by creditFor at each save, from the bill as corrected and the other issued notes on it.
 * Changing a draft touches only its record; issuing a note, or changing an issued one, also books
 * the goods, looks at the whole bill again and counts its notes. Those steps read the stored note,
 * so they follow the write, while the checks that can refuse a change stand before it.
 */
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { wasRounded } from '../bills/asPrinted'
import type { Bill } from '../bills/bills'
import { checkYearOpen } from '../books/closedYears'
import { businessOf } from '../business/business'
import { noteVersion } from '../changes/history'
import { checkNotTakenOff } from '../mandi/credits'
import { announce } from '../messages/queue'
import { giveNumber } from '../documents/numbers'
import { takeHandedIn } from '../registers/notYetPaid'
import { preferencesOf } from '../settings/preferences'
import {
  billOfNote,
  checkNotCancelled,
  checkNotCorrection,
  checkNotIssued,
  type NoteText,
  nowText,
} from './common'
import { asCorrected, checkNotCorrectedSince } from './corrected'
import { type CreditNote, creditNotes, issuedCredits } from './creditNotes'
import { bookBack, bringServed, checkStillBack } from './goods'
import { countNotes } from './onBill'
import { creditOn, type WantedLine } from './worth'

/** What a note comes to beside the others on its bill. */
function creditFor(
  shop: Shop,
  bill: Saved<Bill>,
  lines: readonly WantedLine[],
  before: Saved<CreditNote> | null = null,
) {
  // A note being changed is left out, or its own earlier lines would count as credited by somebody
  // else.
  const others = issuedCredits(shop, bill.id).filter(({ id }) => id !== before?.id)
  const isRestaurant = businessOf(shop).industryType === 'restaurant'
  // A changed note keeps the rounding it had, even if that was none, as `??` passes on only null
  // or undefined. Without `before`, as on issue, the shop's setting decides, and one never set
  // counts as on.
  const credit = creditOn(asCorrected(shop, bill), others, lines, {
    isRestaurant,
    isRounded:
      (before && wasRounded(before)) ?? preferencesOf(shop).invoiceRoundOffEnabled !== false,
  })
  return { ...credit.figures, lines: credit.lines }
}

export function draftCredit(
  shop: Shop,
  draft: NoteText<WantedLine> & Pick<CreditNote, 'originalInvoiceId' | 'freesNothing'>,
): Saved<CreditNote> {
  const { originalInvoiceId, reason, lines, freesNothing } = draft
  const bill = billOfNote(shop, originalInvoiceId)
  // Before the return leaves nothing on the bill for it to pay: else the shop would keep old gold for nothing.
  takeHandedIn(shop, bill)
  const { contactId, buyerSnapshot } = bill
  return creditNotes(shop).add({
    status: 'DRAFT',
    creditNoteNumber: null,
    noteDate: nowText(shop),
    reason,
    contactId,
    buyerSnapshot,
    originalInvoiceId,
    ...(freesNothing && { freesNothing }),
    ...creditFor(shop, bill, lines),
  })
}

/** A draft, or an issued note while its year is open: then goods and balance follow at once. */
export function changeCredit(
  shop: Shop,
  id: string,
  { reason, lines }: NoteText<WantedLine>,
): Saved<CreditNote> {
  const before = creditNotes(shop).get(id)
  checkNotCancelled(before)
  checkNotCorrection(before)
  const bill = billOfNote(shop, before.originalInvoiceId)
  const credit = creditFor(shop, bill, lines, before)
  // A draft has no number and no goods booked, so the checks and bookings below are not for it.
  if (before.status === 'DRAFT') return creditNotes(shop).change(id, { reason, ...credit })
  checkYearOpen(shop, before.noteDate)
  checkNotTakenOff(shop, id)
  checkNotCorrectedSince(shop, before)
  checkStillBack(shop, before, credit)
  const after = creditNotes(shop).change(id, { reason, ...credit })
  bookBack(shop, after, bill)
  bringServed(shop, bill)
  countNotes(shop, bill.id)
  return after
}

/** Gives the number, brings the goods back and lowers what the customer owes. */
export function issueCredit(shop: Shop, id: string): Saved<CreditNote> {
  const draft = creditNotes(shop).get(id)
  // Issuing twice gives back the same note, without a second number or booking.
  if (draft.status === 'ISSUED') return draft
  checkNotCancelled(draft)
  const bill = billOfNote(shop, draft.originalInvoiceId)
  const noteDate = nowText(shop)
  checkYearOpen(shop, noteDate)
  // Another note may have come before it.
  const credit = creditFor(shop, bill, draft.lines)
  const creditNoteNumber = giveNumber(shop, { documentType: 'credit-note', id, date: noteDate })
  // Until this note is issued, checkNoted does not hold the bill's customer for it, so the draft's
  // copy may be out of date.
  const { contactId, buyerSnapshot } = bill
  const note = creditNotes(shop).change(id, {
    ...credit,
    status: 'ISSUED',
    creditNoteNumber,
    noteDate,
    contactId,
    buyerSnapshot,
  })
  noteVersion({ shop }, 'credit_note', 'original', note)
  // Takes the changed note, not the draft: bookBack brings goods back only for the status ISSUED.
  // bringServed comes after the write because it lists the issued notes again, this one among
  // them.
  bookBack(shop, note, bill)
  bringServed(shop, bill)
  countNotes(shop, bill.id)
  announce(shop, 'credit_note', note)
  return note
}

/**
 * Nothing has to be undone in stock, as goods are booked only on issue.
 */
export function cancelCreditDraft(shop: Shop, id: string): Saved<CreditNote> {
  checkNotIssued(creditNotes(shop).get(id))
  return creditNotes(shop).change(id, { status: 'CANCELLED' })
}
