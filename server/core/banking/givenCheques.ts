import type { ChequeRecord, ChequeStatus } from '#/books/banking/client'
import { indiaDay } from '#/billing/indiaDay'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import {
  moneyOf,
  paidName,
  type SupplierPayment,
  supplierPayments,
  voidPayment,
} from '../purchases/payments'
import { moneyAccounts } from './accounts'

/**
 * A cheque that went out with a payment to a supplier. Its money counts as gone from that day on: the
 * supplier may take it to the bank on any other.
 */
export type GivenCheque = Saved<SupplierPayment>

export const givenCheques = (shop: Shop): GivenCheque[] =>
  supplierPayments(shop).list({ where: { mode: 'CHEQUE' } })

export function givenCheque(shop: Shop, id: string): GivenCheque | null {
  const payment = supplierPayments(shop).find(id)
  return payment?.mode === 'CHEQUE' ? payment : null
}

export function statusOfGiven(payment: GivenCheque): ChequeStatus {
  const { chequeBounced, chequeClearedOn, voidedAt } = payment
  if (chequeBounced) return 'BOUNCED'
  if (voidedAt) return 'CANCELLED'
  return chequeClearedOn ? 'CLEARED' : 'PENDING'
}

export function givenRow(shop: Shop, payment: GivenCheque): ChequeRecord & { createdAt: string } {
  const { id, createdAt, bankAccountId } = payment
  return {
    id,
    createdAt,
    // A supplier gives some back.
    direction: payment.amountPaise < 0 ? 'INBOUND' : 'OUTBOUND',
    paymentId: id,
    status: statusOfGiven(payment),
    chequeNumber: payment.reference ?? '—',
    chequeDate: indiaDay(payment.paidAt),
    amountPaise: Math.abs(moneyOf(payment)),
    bounceReason: payment.chequeBounced ?? null,
    partyName: paidName(shop, payment),
    bankAccountName: (bankAccountId && moneyAccounts(shop).find(bankAccountId)?.name) || null,
  }
}

export const setGivenCleared = (shop: Shop, id: string, day: string | null): GivenCheque =>
  supplierPayments(shop).change(id, { chequeClearedOn: day })

/** The bank has not paid it: the supplier's bill is owed again. */
export function bounceGiven(shop: Shop, id: string, reason: string): GivenCheque {
  voidPayment(shop, id, `Cheque bounced: ${reason}`)
  return supplierPayments(shop).change(id, { chequeBounced: reason })
}
