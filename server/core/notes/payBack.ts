import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { bills } from '../bills/bills'
import { refundOfBill } from '../payments/giveBack'
import { type Payment, paymentsOf } from '../payments/payments'
import { type CreditNote, issuedCredits } from './creditNotes'

interface Settled {
  paidBackPaise: number
  keptPaise: number
}

/** What each note of a bill has given back, in money and as store credit. */
function settledOn(shop: Shop, billId: string): (noteId: string) => Settled {
  const refunds = paymentsOf(shop.whole, billId).flatMap((payment) => payment.refunds)
  return (noteId) => {
    const sum = (isKept: boolean) =>
      refunds
        .filter((one) => one.creditNoteId === noteId && Boolean(one.isKept) === isKept)
        .reduce((all, { amountPaise }) => all + amountPaise, 0)
    return { paidBackPaise: sum(false), keptPaise: sum(true) }
  }
}

/**
 * What a note still owes the customer: never more than was paid on the bill beyond what it comes to now. It
 * is worked out each time, since a payment that bounced, or a change of the bill, changes it too.
 */
export function payBackOf(shop: Shop, note: Saved<CreditNote>) {
  const { status, originalInvoiceId: billId } = note
  const settled = settledOn(shop, billId)
  const { paidBackPaise } = settled(note.id)
  let left = Math.max(0, 0 - bills(shop.whole).get(billId).balanceDuePaise)
  let owedPaise = 0
  const [first, ...later] = issuedCredits(shop, billId)
  for (const { id, totalPaise } of later.toReversed()) {
    const before = settled(id)
    const own = Math.min(left, Math.max(0, totalPaise - before.paidBackPaise - before.keptPaise))
    if (id === note.id) owedPaise = own
    left -= own
  }
  // All the rest: a note that was lowered after it gave money back leaves more than the notes come to.
  if (note.id === first?.id) owedPaise = left
  return { status, owedPaise, paidBackPaise }
}

interface Way {
  source: Payment['source']
  bankAccountId?: string | null
  isKept?: true
  createdAt?: string
}

/** Gives back all that the note owes, once. */
export function settle(shop: Shop, note: Saved<CreditNote>, way: Way): number {
  const { owedPaise: amountPaise } = payBackOf(shop, note)
  if (amountPaise === 0) {
    refuse(409, 'NOTHING_OWED', 'Nothing is owed back on this credit note any more.')
  }
  refundOfBill(shop.whole, note.originalInvoiceId, {
    ...way,
    amountPaise,
    reason: note.reason,
    reference: note.creditNoteNumber,
    creditNoteId: note.id,
  })
  return amountPaise
}
