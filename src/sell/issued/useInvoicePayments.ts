import { eq } from '../../store/clauses'
import { payments } from '../../store/database'
import type { Payment } from '../../store/records/Payment'
import { useQuery } from '../../store/useQuery'
import { notDeleted } from '../../store/writes/bills'

/** What was paid towards a bill, as far as this phone knows; nothing until it is read. */
export const useInvoicePayments = (invoiceId: string): readonly Payment[] | undefined =>
  useQuery(
    () => payments.query(eq('invoice_id', invoiceId), notDeleted),
    [invoiceId],
    ['sync_status', 'sync_error', 'updated_at'],
  )
