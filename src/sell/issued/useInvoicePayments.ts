import { eq, like, or } from '#/store/clauses'
import { payments } from '#/store/database'
import type { Payment } from '#/store/records/Payment'
import { useQuery } from '#/store/useQuery'
import { notDeleted } from '#/store/writes/bills'

/** Money taken on another device names the bill among its allocations alone, by the server's id. */
export const paymentsOfInvoice = (invoiceId: string, serverId: string | null = invoiceId) =>
  payments.query(
    or(eq('invoice_id', invoiceId), like('allocations', `%"${serverId ?? invoiceId}"%`)),
    notDeleted,
  )

/** What was paid towards a bill, as far as this phone knows; nothing until it is read. */
export const useInvoicePayments = (
  invoiceId: string,
  serverId?: string | null,
): readonly Payment[] | undefined =>
  useQuery(
    () => paymentsOfInvoice(invoiceId, serverId),
    [invoiceId, serverId],
    ['allocations', 'status', 'sync_status', 'sync_error', 'updated_at'],
  )
