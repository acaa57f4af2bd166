import { useMemo } from 'react'
import { oldBalanceLeft, paidByInvoice } from '#/billing/paymentState'
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import { oneOf } from '#/store/clauses'
import { invoices, payments } from '#/store/database'
import type { Customer } from '#/store/records/Customer'
import { useQuery } from '#/store/useQuery'
import { notDeleted } from '#/store/writes/bills'
import type { CustomerDebts } from '../estimate/BillShop'

/** What the customer still owes, by the bills and payments of this phone; null until it is known. */
export function useDebts(customer: Customer | null, billId: string | null): CustomerDebts | null {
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
    ['allocations', 'unapplied_paise', 'status', 'sync_status'],
  )
  return useMemo(() => {
    if (!customer || !bills || !paid) return null
    const left = oldBalanceLeft(customer, paid, bills)
    return {
      bills: bills.filter((bill) => bill.id !== billId),
      paid: paidByInvoice(paid),
      openingPaise: Math.max(0, left),
      // What one stranger has paid ahead pays no other one's bill.
      aheadPaise: isWalkInParty(customer) ? 0 : Math.max(0, -left),
    }
  }, [customer, bills, paid, billId])
}
