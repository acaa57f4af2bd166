import { outstandingPaise, paidByInvoice } from '#/billing/paymentState'
import { eq, like, or } from '#/store/clauses'
import { invoices, payments } from '#/store/database'
import type { Invoice } from '#/store/records/Invoice'
import { notDeleted } from '#/store/writes/bills'
import type { CartBill, SaleEnd } from '#/sell/till/rules/cart'
import type { PaidSale } from './PaidSale'

/** A bill that was written for a cart, and what is left to pay on it. */
export interface StandingBill {
  bill: Invoice
  owedPaise: number
}

async function owedOn(bill: Invoice): Promise<number> {
  const { id, serverId } = bill
  // Money that came another way lies on the bill by the server's id.
  const allocated = serverId ? [like('allocations', `%${serverId}%`)] : []
  const taken = await payments.query(notDeleted, or(eq('invoice_id', id), ...allocated)).fetch()
  return outstandingPaise(bill, paidByInvoice(taken)) ?? bill.totalPaise
}

/** Null when the bill was never written, or is cancelled. */
export async function standingBill({
  invoiceId,
}: Pick<CartBill, 'invoiceId'>): Promise<StandingBill | null> {
  const [bill] = await invoices.query(eq('id', invoiceId), notDeleted).fetch()
  return bill ? { bill, owedPaise: await owedOn(bill) } : null
}

/** Paid while nobody at the till was told, as by a customer who scans the code on the bill. */
const PAID_ELSEWHERE: SaleEnd = { mode: 'UPI', split: false, changePaise: 0, duePaise: 0 }

export const paidSale = (bill: Invoice, end: SaleEnd): PaidSale => ({
  ...end,
  invoiceId: bill.id,
  number: bill.invoiceNumber ?? bill.offlineNumber?.number ?? null,
  totalPaise: bill.totalPaise,
})

/**
 * The sale of a cart whose bill is written and paid already: the till was switched off before the cart
 * was emptied. Null while there is something left to do.
 */
export async function finishedSale(kept: CartBill): Promise<PaidSale | null> {
  const standing = await standingBill(kept)
  const end = kept.end ?? PAID_ELSEWHERE
  return standing && standing.owedPaise <= end.duePaise ? paidSale(standing.bill, end) : null
}
