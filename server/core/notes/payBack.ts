import { indiaDay } from '#/billing/indiaDay'
import { sumOf } from '#/billing/sumOf'
import { formatPaise } from '#/billing/units'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { bills } from '../bills/bills'
import { fitsOn } from '../bills/fitsOn'
import { isStranger } from '../figures/owedInAll'
import { wasFinanced } from '../figures/terms'
import { insurerPaidOn } from '../jobs/insurerShare'
import { refundOfBill, refundUnused } from '../payments/giveBack'
import type { Payment } from '../payments/payments'
import { exchangedOn } from '../registers/exchanged'
import { fieldOf } from '../reports/trade/billFacts'
import { type CreditNote, creditNotes } from './creditNotes'
import { freeCredit } from './freeCredit'
import { standingOn } from './standing'
import { unusedMoney } from './unusedMoney'

/**
 * What notes give back of the money that their customer has paid ahead of all debts: their bills were paid on account. The
 * latest come first, and none has what was paid after its goods were back.
 */
function aheadByNote(shop: Shop, contactId: string): ReadonlyMap<string, number> {
  const ahead = new Map<string, number>()
  const { freePaise } = unusedMoney(shop.whole, contactId)
  const latestFirst = creditNotes(shop.whole)
    .list({ where: { contactId, status: 'ISSUED' } })
    .toSorted((a, b) => Date.parse(b.noteDate) - Date.parse(a.noteDate))
  let givenPaise = 0
  for (const { id, noteDate, originalInvoiceId } of latestFirst) {
    const left = freePaise(indiaDay(noteDate)) - givenPaise
    if (left <= 0) break
    // What the customer had not paid on it was the company's to pay.
    if (wasFinanced(shop, originalInvoiceId)) continue
    const { restPaise = 0 } = standingOn(shop, originalInvoiceId).get(id) ?? {}
    const paise = Math.min(left, restPaise)
    if (paise > 0) ahead.set(id, paise)
    givenPaise += paise
  }
  return ahead
}

/** Both ways to a customer's money cost the same for one note as for all. */
function owedOn(
  shop: Shop,
  { id, contactId, originalInvoiceId }: Saved<CreditNote>,
  ahead = aheadByNote(shop, contactId),
  freeOf = freeCredit(shop, contactId),
) {
  const { paidBackPaise = 0, onBillPaise = 0 } = standingOn(shop, originalInvoiceId).get(id) ?? {}
  return {
    paidBackPaise,
    onBillPaise: onBillPaise > 0 ? freeOf(id, onBillPaise) : 0,
    aheadPaise: ahead.get(id) ?? 0,
  }
}

/** Who may get some of what a note gives back: the finance company on its bill, or the insurer who has paid there. */
export function financerOf(shop: Shop, { originalInvoiceId }: CreditNote): string | null {
  const insurer = insurerPaidOn(shop, originalInvoiceId)
  if (insurer && insurer.afterPaise < 0) return insurer.name
  return fieldOf(bills(shop.whole).get(originalInvoiceId), 'emiFinancer') || null
}

/**
 * What a note still owes the customer: what was paid on the bill beyond what it comes to now, unless a later bill is paid
 * with that, and of what was paid on account as much as no debt needs. It is worked out each time, since a payment that
 * bounced, or a change of the bill, changes it too.
 */
export function payBackOf(shop: Shop, note: Saved<CreditNote>) {
  const { onBillPaise, aheadPaise, paidBackPaise } = owedOn(shop, note)
  const owedPaise = onBillPaise + aheadPaise
  const { originalInvoiceId } = note
  const exchanged = exchangedOn(shop.whole, [originalInvoiceId])(originalInvoiceId)
  const oldGoodsPaise = sumOf(exchanged, ({ paise }) => paise)
  return {
    status: note.status,
    owedPaise,
    paidBackPaise,
    /** Of what is owed, the worth of old goods that the shop has: they may go home as well. */
    oldGoodsPaise: oldGoodsPaise <= owedPaise ? oldGoodsPaise : 0,
    /** Nothing is kept for the next bill of whoever has no name here. */
    isWalkIn: isStranger(shop.whole, note.contactId),
    /** A finance company or an insurer may have paid some of it: only the shop knows how much. */
    financer: financerOf(shop, note),
  }
}

/** The notes that owe a customer something. Few do among all, and each by itself reads payments. */
export function notesOwing(shop: Shop, contactId: string) {
  const ahead = aheadByNote(shop, contactId)
  const freeOf = freeCredit(shop, contactId)
  return creditNotes(shop)
    .list({ where: { contactId, status: 'ISSUED' } })
    .filter(
      (note) => ahead.has(note.id) || fitsOn(bills(shop.whole).get(note.originalInvoiceId)) < 0,
    )
    .map((note) => {
      const { onBillPaise, aheadPaise } = owedOn(shop, note, ahead, freeOf)
      return { note, owedPaise: onBillPaise + aheadPaise }
    })
    .filter(({ owedPaise }) => owedPaise > 0)
}

interface Way {
  source: Payment['source']
  bankAccountId?: string | null
  isKept?: true
  createdAt?: string
}

/** Of what a finance company has paid a part of, each gets their own. */
export function checkOwed(
  shop: Shop,
  note: Saved<CreditNote>,
  amountPaise: number | null | undefined,
): void {
  if (amountPaise == null) return
  const { owedPaise } = payBackOf(shop, note)
  if (owedPaise > 0 && amountPaise > owedPaise) {
    refuse(409, 'MORE_THAN_OWED', `Only ${formatPaise(owedPaise)} is owed back.`, { owedPaise })
  }
}

/** Gives back what the note owes, once; no more than `mostPaise` of it, if that is named. */
export function settle(shop: Shop, note: Saved<CreditNote>, way: Way, mostPaise = Infinity) {
  const { onBillPaise, aheadPaise } = owedOn(shop, note)
  const amountPaise = Math.min(onBillPaise + aheadPaise, mostPaise)
  if (amountPaise <= 0) {
    refuse(409, 'NOTHING_OWED', 'Nothing is owed back on this credit note any more.')
  }
  const refund = {
    ...way,
    reason: note.reason,
    reference: note.creditNoteNumber,
    creditNoteId: note.id,
  }
  const ofBill = Math.min(onBillPaise, amountPaise)
  if (ofBill > 0) {
    refundOfBill(shop.whole, note.originalInvoiceId, { ...refund, amountPaise: ofBill })
  }
  if (amountPaise > ofBill) {
    const ids = unusedMoney(shop.whole, note.contactId).ids(indiaDay(note.noteDate))
    refundUnused(shop.whole, ids, { ...refund, amountPaise: amountPaise - ofBill })
  }
  return amountPaise
}
