import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import { oneOf } from '#/store/clauses'
import { invoices, payments } from '#/store/database'
import type { Customer } from '#/store/records/Customer'
import type { Invoice } from '#/store/records/Invoice'
import { notDeleted } from '#/store/writes/bills'
import { idsOf, paidAhead } from './rules/paidAhead'

/**
 * What of a bill its customer has paid on account, read at once and whole: paper that goes out before all of it
 * is known asks for money that has come.
 */
export async function readOnAccount(bill: Invoice, buyer: Customer | null): Promise<number> {
  if (!buyer || isWalkInParty(buyer)) return 0
  const ids = idsOf(buyer)
  const [bills, paid] = await Promise.all([
    invoices.query(oneOf('customer_id', ids), notDeleted).fetch(),
    payments.query(oneOf('contact_id', ids), notDeleted).fetch(),
  ])
  return paidAhead([buyer], bills, paid).get(bill.id) ?? 0
}
