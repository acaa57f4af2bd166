import { readStanding } from '#/sell/issued/readStanding'
import { customers, invoices } from '#/store/database'
import { useLoad } from '#/ui/page/useLoad'
import type { PaidSale } from '../pay/PaidSale'

async function paidAhead(invoiceId: string): Promise<number> {
  const bill = await invoices.find(invoiceId)
  const standing = await readStanding(bill, await customers.find(bill.customerId))
  return standing.onAccountPaise + standing.advancePaise
}

/**
 * What a sale leaves the customer to pay, and what of it they had paid on account: asked for all of it, they
 * would pay twice. Nothing until it is known.
 */
export function useLeftUnpaid({ invoiceId, duePaise }: PaidSale) {
  const ask = invoiceId !== null && duePaise > 0 ? () => paidAhead(invoiceId) : null
  const { data: paidPaise, error } = useLoad(ask, [invoiceId])
  if (paidPaise === undefined && error === undefined) return null
  const onAccountPaise = Math.min(paidPaise ?? 0, duePaise)
  return { onAccountPaise, leftPaise: duePaise - onAccountPaise }
}
