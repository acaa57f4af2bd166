import { notPaidNow } from '#/billing/localCredit'
import { oldBalanceLeft, outstandingPaise, paidByInvoice } from '#/billing/paymentState'
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import { oneOf } from '#/store/clauses'
import { invoices, payments } from '#/store/database'
import type { Customer } from '#/store/records/Customer'
import type { Invoice } from '#/store/records/Invoice'
import { notDeleted } from '#/store/writes/bills'
import { idsOf, paidAhead } from './rules/paidAhead'

interface Standing {
  /** What of the bill its customer has paid on account. */
  onAccountPaise: number
  /** What of it is not to be paid now, or not by the customer. */
  laterPaise: number
  /** On all bills and from before, less what was paid ahead. */
  owesPaise: number
}

/**
 * How a bill's customer stands, read at once and whole: paper that goes out before all of it is known asks for
 * money that has come.
 */
export async function readStanding(bill: Invoice, buyer: Customer | null): Promise<Standing> {
  if (!buyer || isWalkInParty(buyer)) return { onAccountPaise: 0, laterPaise: 0, owesPaise: 0 }
  const ids = idsOf(buyer)
  const [bills, paid] = await Promise.all([
    invoices.query(oneOf('customer_id', ids), notDeleted).fetch(),
    payments.query(oneOf('contact_id', ids), notDeleted).fetch(),
  ])
  const paidBy = paidByInvoice(paid)
  return {
    onAccountPaise: paidAhead([buyer], bills, paid).get(bill.id) ?? 0,
    laterPaise: notPaidNow(bill, outstandingPaise(bill, paidBy) ?? 0),
    owesPaise: bills.reduce(
      (sum, one) => sum + (outstandingPaise(one, paidBy) ?? 0),
      oldBalanceLeft(buyer, paid, bills),
    ),
  }
}
