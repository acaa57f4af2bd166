import { eq, oneOf } from '#/store/clauses'
import { invoices, payments } from '#/store/database'
import { SYNC_ERROR } from '#/store/schema'
import { useQuery } from '#/store/useQuery'
import { notDeleted } from '#/store/writes/bills'
import { RefusedPayments } from '../detail/RefusedPayments'

/**
 * Refused money whose bill was cancelled on another device meanwhile. No list leads to such a bill, and the
 * money would hold the person on this phone for ever.
 */
export function StrandedPayments() {
  const refused = useQuery(
    () => payments.query(eq('sync_status', SYNC_ERROR), notDeleted),
    [],
    ['sync_status', 'sync_error'],
  )
  const billIds = [...new Set(refused?.flatMap(({ invoiceId }) => invoiceId || []))].sort()
  const bills = useQuery(
    () => invoices.query(oneOf('id', billIds), notDeleted),
    [billIds.join()],
    ['deleted_at'],
  )
  if (!refused?.length || !bills) return null
  const listed = new Set<string | null>(bills.map(({ id }) => id))
  return <RefusedPayments payments={refused.filter(({ invoiceId }) => !listed.has(invoiceId))} />
}
