import { useEffect, useState } from 'react'
import { cachedSeller, refreshSeller } from '../../../billing/seller'
import type { SellerProfile } from '../../../billing/sellerProfile'
import { eq } from '../../../store/clauses'
import { customers, invoiceLines, invoices } from '../../../store/database'
import type { Customer } from '../../../store/records/Customer'
import { useQuery } from '../../../store/useQuery'
import { useInvoicePayments } from '../useInvoicePayments'
import type { StoredBill } from './localBillOf'

function useSellerProfile(): SellerProfile | undefined {
  const [seller, setSeller] = useState<SellerProfile>()
  useEffect(() => {
    let gone = false
    const take = (profile: SellerProfile) => {
      if (!gone) setSeller(profile)
    }
    void cachedSeller().then(take).then(refreshSeller).then(take)
    return () => {
      gone = true
    }
  }, [])
  return seller
}

/** Undefined while it is looked up, null when there is none. */
function useCustomer(id: string | undefined): Customer | null | undefined {
  const [found, setFound] = useState<{ id: string; customer: Customer | null }>()
  useEffect(() => {
    if (id === undefined) return undefined
    let gone = false
    const take = (customer: Customer | null) => {
      if (!gone) setFound({ id, customer })
    }
    if (id) customers.find(id).then(take, () => take(null))
    else take(null)
    return () => {
      gone = true
    }
  }, [id])
  return found && found.id === id ? found.customer : undefined
}

/**
 * The bill with everything that its paper needs; nothing until all of it is read. A quick press on
 * Print must not give a tax invoice without its seller.
 */
export function useStoredBill(invoiceId: string): StoredBill | undefined {
  const bills = useQuery(
    () => invoices.query(eq('id', invoiceId)),
    [invoiceId],
    ['sync_status', 'updated_at', 'server_id', 'invoice_number'],
  )
  const lines = useQuery(
    () => invoiceLines.query(eq('invoice_id', invoiceId)),
    [invoiceId],
    ['line_total_paise'],
  )
  const payments = useInvoicePayments(invoiceId)
  const invoice = bills?.[0]
  const customer = useCustomer(invoice?.customerId)
  const seller = useSellerProfile()
  return invoice && lines && payments && seller && customer !== undefined
    ? { invoice, lines, payments, customer, seller }
    : undefined
}
