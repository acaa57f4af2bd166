import { sumOf } from '#/billing/sumOf'
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { bills } from '../bills/bills'
import { ownPartOf } from '../figures/terms'
import { contacts } from '../parties/parties'
import { allocate } from '../payments/apply'
import { type Payment, payments } from '../payments/payments'
import { holdCredit } from '../payments/take'
import { type CreditNote, creditNotes } from './creditNotes'
import { freeCredit } from './freeCredit'
import { notesOwing, settle } from './payBack'

const isWalkIn = (shop: Shop, contactId: string): boolean => {
  const { displayName: name, gstin } = contacts(shop.whole).get(contactId)
  return isWalkInParty({ name, gstin: gstin ?? null })
}

/** What is held for a customer, the oldest first. */
const vouchersOf = (shop: Shop, contactId: string): Saved<Payment>[] =>
  payments(shop.whole)
    .list({ where: { contactId } })
    .filter(({ storeCreditOf }) => storeCreditOf)

/** Since when the customer has had it: of goods that came back, since then, whenever it was kept. */
function heldSince(shop: Shop, vouchers: readonly Saved<Payment>[]): string {
  const days = vouchers
    .filter(({ unappliedAmountPaise }) => unappliedAmountPaise > 0)
    .map(({ storeCreditOf: id, receivedAt }) => {
      const note = id && creditNotes(shop.whole).find(id)
      return note ? note.noteDate : receivedAt
    })
  return days.toSorted()[0] ?? ''
}

/** All that is held for a customer, or what of it can be spent on one bill. */
export function storeCreditOf(shop: Shop, contactId: string, forBillId?: string) {
  const { displayName: name } = contacts(shop).get(contactId)
  const vouchers = vouchersOf(shop, contactId)
  const heldPaise = sumOf(vouchers, ({ unappliedAmountPaise }) => unappliedAmountPaise)
  const freePaise =
    forBillId && heldPaise > 0
      ? freeCredit(shop, contactId, { since: heldSince(shop, vouchers), forBillId })
      : heldPaise
  return {
    name,
    isWalkIn: isWalkIn(shop, contactId),
    balancePaise: Math.min(heldPaise, freePaise),
    keepable: notesOwing(shop, contactId).map(({ note, owedPaise }) => ({
      creditNoteId: note.id,
      creditNoteNumber: note.creditNoteNumber,
      owedPaise,
    })),
    vouchers: vouchers.map(
      ({ id, receivedAt: date, reference, amountPaise, unappliedAmountPaise }) => ({
        paymentId: id,
        date,
        reference,
        amountPaise,
        leftPaise: unappliedAmountPaise,
      }),
    ),
    spent: vouchers.flatMap(({ allocations, receivedAt }) =>
      allocations.map(({ invoiceId, invoice, amountPaise, spentAt }) => ({
        invoiceId,
        invoiceNumber: invoice.invoiceNumber,
        amountPaise,
        date: spentAt ?? receivedAt,
      })),
    ),
  }
}

/** The customer spends it on a later bill: no money moves now. */
export function keepCredit(shop: Shop, note: Saved<CreditNote>): void {
  const { contactId, id, creditNoteNumber } = note
  if (isWalkIn(shop, contactId)) {
    refuse(
      409,
      'WALK_IN_CREDIT',
      'Store credit is kept for a customer with a name. Pay this one back.',
    )
  }
  const amountPaise = settle(shop, note, { source: 'OTHER', isKept: true })
  holdCredit(shop, { contactId, amountPaise, reference: creditNoteNumber, storeCreditOf: id })
}

/** Spends it on a bill of the same customer, the oldest first. */
export function spendCredit(shop: Shop, invoiceId: string, wantedPaise?: number | null): void {
  const bill = bills(shop).get(invoiceId)
  const { contactId } = bill
  const vouchers = vouchersOf(shop, contactId)
  const held = vouchers.reduce((sum, { unappliedAmountPaise }) => sum + unappliedAmountPaise, 0)
  const most = Math.max(0, Math.min(held, ownPartOf(shop, bill)))
  let left = wantedPaise ?? most
  if (left === 0 || left > most) {
    refuse(409, 'MORE_THAN_CREDIT', 'There is less store credit than that, or less to pay.', {
      mostPaise: most,
    })
  }
  for (const { id, unappliedAmountPaise } of vouchers) {
    const amountPaise = Math.min(left, unappliedAmountPaise)
    if (amountPaise > 0) allocate(shop, id, [{ invoiceId, amountPaise }])
    left -= amountPaise
  }
}
