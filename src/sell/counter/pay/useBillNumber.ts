import { eq } from '#/store/clauses'
import { invoices } from '#/store/database'
import { useQuery } from '#/store/useQuery'

/** The number of a bill, as soon as it has one: online the server gives it a moment after the sale. */
export function useBillNumber(invoiceId: string | null): string | null {
  const found = useQuery(
    () => invoices.query(eq('id', invoiceId ?? '')),
    [invoiceId],
    ['invoice_number', 'bill_options'],
  )
  const bill = found?.[0]
  return bill ? (bill.invoiceNumber ?? bill.offlineNumber?.number ?? null) : null
}
