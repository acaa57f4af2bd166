import { useMemo } from 'react'
import { indiaDay } from '#/billing/indiaDay'
import { oldBalanceLeft, paidByInvoice } from '#/billing/paymentState'
import { sumOf } from '#/billing/sumOf'
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import { dividedAmong } from '#/sell/issued/rules/paidAhead'
import { oneOf } from '#/store/clauses'
import { invoices, payments } from '#/store/database'
import type { Customer } from '#/store/records/Customer'
import type { Invoice } from '#/store/records/Invoice'
import type { Payment } from '#/store/records/Payment'
import { SYNC_ERROR } from '#/store/schema'
import { useQuery } from '#/store/useQuery'
import { notDeleted } from '#/store/writes/bills'
import type { CustomerDebts } from '../estimate/BillShop'

/** In cash, but for what the server has refused. */
const cashOn = (day: string, paid: readonly Payment[]): number =>
  paid.reduce((sum, { source, status, syncState, receivedAt, amountPaise }) => {
    const isTaken = source === 'CASH' && status !== 'CANCELLED' && syncState !== SYNC_ERROR
    return isTaken && indiaDay(receivedAt) === day ? sum + amountPaise : sum
  }, 0)

/** What was left of the money on account on an earlier day, once the bills of then had their part of it. */
function aheadOn(
  day: string,
  customer: Customer,
  allBills: readonly Invoice[],
  allPaid: readonly Payment[],
): number {
  const bills = allBills.filter(({ invoiceDate }) => indiaDay(invoiceDate) <= day)
  const paid = allPaid.filter(({ receivedAt }) => indiaDay(receivedAt) <= day)
  const aheadPaise = Math.max(0, -oldBalanceLeft(customer, paid, bills))
  return aheadPaise - sumOf(dividedAmong(customer, bills, paid), (one) => one.onAccountPaise)
}

/**
 * What the customer still owes, by the bills and payments of this phone; null until it is known.
 * @param billDay whose cash counts, and what was paid ahead by then; empty for today's
 */
export function useDebts(
  customer: Customer | null,
  billId: string | null,
  billDay = '',
): CustomerDebts | null {
  const { id, serverId } = customer ?? {}
  const ids = [id, serverId].filter((one) => typeof one === 'string')
  const bills = useQuery(
    () => invoices.query(oneOf('customer_id', ids), notDeleted),
    [id, serverId],
    ['total_paise', 'debited_paise', 'credited_paise', 'amount_paid_paise', 'sync_status'],
  )
  const paid = useQuery(
    () => payments.query(oneOf('contact_id', ids), notDeleted),
    [id, serverId],
    ['allocations', 'unapplied_paise', 'amount_paise', 'source', 'status', 'sync_status'],
  )
  return useMemo(() => {
    if (!customer || !bills || !paid) return null
    const left = oldBalanceLeft(customer, paid, bills)
    const others = bills.filter((bill) => bill.id !== billId)
    return {
      bills: others,
      paid: paidByInvoice(paid),
      openingPaise: Math.max(0, left),
      // What one stranger has paid ahead pays no other one's bill.
      aheadPaise: isWalkInParty(customer) ? 0 : Math.max(0, -left),
      ...(billDay && { aheadThenPaise: aheadOn(billDay, customer, others, paid) }),
      cashTodayPaise: isWalkInParty(customer) ? 0 : cashOn(billDay || indiaDay(), paid),
    }
  }, [customer, bills, paid, billId, billDay])
}
