import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { moneyOnAccount, paidAheadBy } from '../figures/owedInAll'
import type { CreditNote } from '../notes/creditNotes'
import { notesOwing, settle } from '../notes/payBack'
import { refundPayment } from '../payments/giveBack'
import { type Payment, payments, paymentsOf } from '../payments/payments'
import { type Debt, type Entry, type Paid, timeOf } from './debt'

const wayOf = (shop: Shop, { mode: source, bankAccountId, day }: Paid) => ({
  source,
  ...(bankAccountId && { bankAccountId }),
  createdAt: timeOf(shop, day),
})

/** The refunds that some payments have since. */
export function newRefunds(paymentsNow: () => readonly Payment[], giveBack: () => void): Entry[] {
  const all = () => paymentsNow().flatMap(({ refunds }) => refunds)
  const before = new Set(all().map(({ id }) => id))
  giveBack()
  return all().flatMap(({ id }) => (before.has(id) ? [] : { kind: 'refund', id }))
}

const isFree = ({ status, heldFor, storeCreditOf, source, chequeClearedOn }: Payment): boolean =>
  status !== 'CANCELLED' && !heldFor && !storeCreditOf && (source !== 'CHEQUE' || !!chequeClearedOn)

/** What the bill of a note was paid with, and all that its customer has paid: some of it on account. */
function paidFor(shop: Shop, { originalInvoiceId, contactId }: Saved<CreditNote>): Payment[] {
  const all = [
    ...paymentsOf(shop, originalInvoiceId),
    ...payments(shop).list({ where: { contactId } }),
  ]
  return [...new Map(all.map((payment) => [payment.id, payment])).values()]
}

/**
 * What a customer gets back: of notes for goods that came back, and of money that no bill has used. Of money on account
 * that is what it has not paid yet.
 */
export function heldForCustomer(shop: Shop, contactId: string): Debt[] {
  const notes = notesOwing(shop, contactId).map(({ note, owedPaise: paise }): Debt => {
    const pay = (paid: Paid) =>
      newRefunds(
        () => paidFor(shop, note),
        () => void settle(shop, note, wayOf(shop, paid), paid.amountPaise),
      )
    return { number: note.creditNoteNumber, kind: 'note', paise, isWhole: true, pay }
  })
  const onAccount = new Set(moneyOnAccount(shop, contactId).map(({ id }) => id))
  let aheadPaise = onAccount.size > 0 ? paidAheadBy(shop, contactId) : 0
  const leftOf = ({ id, unappliedAmountPaise }: Saved<Payment>): number => {
    if (!onAccount.has(id)) return unappliedAmountPaise
    const paise = Math.min(aheadPaise, unappliedAmountPaise)
    aheadPaise -= paise
    return paise
  }
  const unused = payments(shop)
    .list({ where: { contactId } })
    .filter(isFree)
    .map((payment: Saved<Payment>): Debt => {
      const pay = (paid: Paid) =>
        newRefunds(
          () => [payments(shop).get(payment.id)],
          () => {
            const { amountPaise, reference } = paid
            const refund = { ...wayOf(shop, paid), amountPaise, reference, reason: 'Given back' }
            refundPayment(shop, payment.id, refund)
          },
        )
      return { number: null, kind: 'advance', paise: leftOf(payment), pay }
    })
  return [...notes, ...unused].filter(({ paise }) => paise > 0)
}
