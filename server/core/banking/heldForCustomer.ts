import { sumOf } from '#/billing/sumOf'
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

/** So much of a payment, as it is given back. */
const partOf = (shop: Shop, { id }: Saved<Payment>, paise: number): Debt => ({
  number: null,
  kind: 'advance',
  paise,
  pay: (paid) =>
    newRefunds(
      () => [payments(shop).get(id)],
      () => {
        const { amountPaise, reference } = paid
        const refund = { ...wayOf(shop, paid), amountPaise, reference, reason: 'Given back' }
        refundPayment(shop, id, refund)
      },
    ),
})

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
  // What the notes give back is money on account, too.
  const notesPaise = sumOf(notes, ({ paise }) => paise)
  let aheadPaise = onAccount.size > 0 ? Math.max(0, paidAheadBy(shop, contactId) - notesPaise) : 0
  const leftOf = ({ id, unappliedAmountPaise }: Saved<Payment>): number => {
    if (!onAccount.has(id)) return unappliedAmountPaise
    const paise = Math.min(aheadPaise, unappliedAmountPaise)
    aheadPaise -= paise
    return paise
  }
  const unused = payments(shop)
    .list({ where: { contactId } })
    .filter(isFree)
    .map((payment) => partOf(shop, payment, leftOf(payment)))
  return [...notes, ...unused].filter(({ paise }) => paise > 0)
}

/** Of an order, a job or a booking that is off. */
const CALLED_OFF = `
  SELECT json_extract(advance.data, '$.paymentId') AS id FROM records AS advance
  JOIN records AS source ON source.business_id = :business
    AND source.id = json_extract(advance.data, '$.sourceId')
  WHERE advance.business_id = :business AND advance.kind = 'advance'
    AND json_extract(advance.data, '$.paymentId') IN (SELECT value FROM json_each(:ids))
    AND (upper(json_extract(source.data, '$.status')) IN ('CANCELLED', 'NO_SHOW')
      OR json_extract(source.data, '$.stage') = 'CANCELLED')`

/**
 * Advances for what was called off, also where they have paid what else the customer owes: given back all the same, they
 * leave that open again.
 */
export function advancesCalledOff(shop: Shop, contactId: string): Debt[] {
  const taken = payments(shop)
    .list({ where: { contactId, isAdvance: true } })
    .filter(isFree)
  if (taken.length === 0) return []
  const ids = JSON.stringify(taken.map(({ id }) => id))
  const off = new Set(shop.whole.rows<{ id: string }>(CALLED_OFF, { ids }).map(({ id }) => id))
  return taken
    .filter(({ id }) => off.has(id))
    .map((payment) => {
      const { amountPaise, tdsPaise, refunds } = payment
      const backPaise = sumOf(refunds, (refund) => refund.amountPaise)
      return partOf(shop, payment, amountPaise - (tdsPaise ?? 0) - backPaise)
    })
    .filter(({ paise }) => paise > 0)
}
