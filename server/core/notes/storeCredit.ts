import { sumOf } from '#/billing/sumOf'
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { bills } from '../bills/bills'
import { ownPartOf } from '../figures/terms'
import { contacts } from '../parties/parties'
import { allocate } from '../payments/apply'
import { holdCredit } from '../payments/take'
import type { CreditNote } from './creditNotes'
import { freeCredit, vouchersOf } from './freeCredit'
import { checkOwed, financerOf, notesOwing, settle } from './payBack'

const isWalkIn = (shop: Shop, contactId: string): boolean => {
  const { displayName: name, gstin } = contacts(shop.whole).get(contactId)
  return isWalkInParty({ name, gstin: gstin ?? null })
}

/** What of the credit that is held for a customer can be spent on a bill. */
function spendableOn(shop: Shop, contactId: string, billId: string): number {
  const held = vouchersOf(shop, contactId).filter((voucher) => voucher.unappliedAmountPaise > 0)
  if (held.length === 0) return 0
  const freeOf = freeCredit(shop, contactId, billId)
  return sumOf(held, ({ id, unappliedAmountPaise }) => freeOf(id, unappliedAmountPaise))
}

/** All that is held for a customer, or what of it can be spent on one bill. */
export function storeCreditOf(shop: Shop, contactId: string, forBillId?: string) {
  const { displayName: name } = contacts(shop).get(contactId)
  const vouchers = vouchersOf(shop, contactId)
  return {
    name,
    isWalkIn: isWalkIn(shop, contactId),
    balancePaise: forBillId
      ? spendableOn(shop, contactId, forBillId)
      : sumOf(vouchers, ({ unappliedAmountPaise }) => unappliedAmountPaise),
    // Of what a finance company may have paid the note itself asks how much is the customer's.
    keepable: notesOwing(shop, contactId)
      .filter(({ note }) => financerOf(shop, note) === null)
      .map(({ note, owedPaise }) => ({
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
export function keepCredit(shop: Shop, note: Saved<CreditNote>, mostPaise?: number | null): void {
  const { contactId, id, creditNoteNumber } = note
  if (isWalkIn(shop, contactId)) {
    refuse(
      409,
      'WALK_IN_CREDIT',
      'Store credit is kept for a customer with a name. Pay this one back.',
    )
  }
  checkOwed(shop, note, mostPaise)
  const kept = { source: 'OTHER', isKept: true } as const
  const amountPaise = settle(shop, note, kept, mostPaise ?? undefined)
  holdCredit(shop, { contactId, amountPaise, reference: creditNoteNumber, storeCreditOf: id })
}

/** Spends it on a bill of the same customer, the oldest first. */
export function spendCredit(shop: Shop, invoiceId: string, wantedPaise?: number | null): void {
  const bill = bills(shop).get(invoiceId)
  const { contactId } = bill
  const vouchers = vouchersOf(shop, contactId)
  const most = Math.min(spendableOn(shop, contactId, bill.id), ownPartOf(shop, bill))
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
