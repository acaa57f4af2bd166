import { advanceFor, notPaidNow } from '#/billing/localCredit'
import { isTold, oldBalanceLeft, outstandingPaise, paidByInvoice } from '#/billing/paymentState'
import { sumOf } from '#/billing/sumOf'
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import { oneOf } from '#/store/clauses'
import { invoices, payments } from '#/store/database'
import type { Customer } from '#/store/records/Customer'
import type { Invoice } from '#/store/records/Invoice'
import { isOwnRecordScope } from '#/store/sync/pullState'
import { notDeleted } from '#/store/writes/bills'
import { billNumberOf } from './preview/localBillOf'
import { cameBefore } from './rules/cameBefore'
import { handedInOn } from './rules/handedIn'
import { dividedAmong, idsOf } from './rules/paidAhead'
import { paymentsOfInvoice } from './useInvoicePayments'

interface Standing {
  /** What of the bill its customer has paid on account, and with an advance for this very bill. */
  onAccountPaise: number
  advancePaise: number
  /** What colleagues took for it, where their payments are not on this phone. */
  toColleaguesPaise: number
  /** What of it is not to be paid now, or not by the customer. */
  laterPaise: number
  /** What is left to pay from before the bill. */
  oldBalancePaise: number
  /** On all bills and from before, less what was paid ahead. */
  owesPaise: number
}

const NOTHING: Standing = {
  onAccountPaise: 0,
  advancePaise: 0,
  toColleaguesPaise: 0,
  laterPaise: 0,
  oldBalancePaise: 0,
  owesPaise: 0,
}

const placeOf = (bill: Invoice) => ({
  at: bill.invoiceDate,
  number: billNumberOf(bill),
  writtenAt: bill.raw.created_at,
})

/**
 * How a bill's customer stands, read at once and whole: paper that goes out before all of it is known asks for
 * money that has come.
 */
export async function readStanding(bill: Invoice, buyer: Customer | null): Promise<Standing> {
  const onBill = await paymentsOfInvoice(bill.id, bill.serverId).fetch()
  const paidHere = paidByInvoice(onBill)
  const openPaise = outstandingPaise(bill, paidHere) ?? 0
  const handedInPaise = handedInOn(bill, onBill)
  const laterPaise = Math.max(0, notPaidNow(bill, openPaise) - handedInPaise)
  if (!buyer || isWalkInParty(buyer)) return { ...NOTHING, laterPaise }
  const ids = idsOf(buyer)
  const [bills, paid, isOwnOnly] = await Promise.all([
    invoices.query(oneOf('customer_id', ids), notDeleted).fetch(),
    payments.query(oneOf('contact_id', ids), notDeleted).fetch(),
    isOwnRecordScope(),
  ])
  const paidBy = paidByInvoice(paid)
  const fromBefore = oldBalanceLeft(buyer, paid, bills)
  const divided = dividedAmong(buyer, bills, paid)
  const onAccountPaise = divided.find((one) => one.bill.id === bill.id)?.onAccountPaise ?? 0
  const aheadPaise = Math.min(onAccountPaise, openPaise - handedInPaise)
  const advancePaise = Math.min(aheadPaise, advanceFor(bill, openPaise))
  const earlier = divided.filter((one) => cameBefore(placeOf(one.bill), placeOf(bill)))
  // Of a bill that the server has, the part that was handed in is left to others already.
  const leftOf = ({ bill: one, leftPaise }: (typeof earlier)[number]) =>
    isTold(one) ? leftPaise : Math.max(0, leftPaise - handedInOn(one, paid))
  // What is on paper already may have come from somebody else than the buyer, such as his father.
  const onPaperPaise = outstandingPaise(bill, new Map(paidHere)) ?? 0
  return {
    onAccountPaise: aheadPaise - advancePaise,
    toColleaguesPaise: isOwnOnly ? Math.max(0, onPaperPaise - openPaise) : 0,
    advancePaise,
    laterPaise,
    oldBalancePaise: Math.max(0, fromBefore) + sumOf(earlier, leftOf),
    owesPaise: sumOf(bills, (one) => outstandingPaise(one, paidBy) ?? 0) + fromBefore,
  }
}
