import { eq, sortBy } from '../clauses'
import { invoices } from '../database'
import { SYNC_PENDING } from '../schema'
import { giveOfflineNumber } from '../writes/giveOfflineNumber'
import { warn } from './warn'

/** Gives final numbers to the bills that cannot reach the server, in the order of their days. */
export async function numberStranded(): Promise<void> {
  const pending = await invoices
    .query(
      eq('deleted_at', null),
      eq('sync_status', SYNC_PENDING),
      eq('server_id', null),
      sortBy('invoice_date'),
    )
    .fetchSaved()
  for (const bill of pending) {
    if (bill.offlineNumber) continue
    const reason = await giveOfflineNumber(bill).catch(() => 'failed')
    if (reason !== null) warn(`invoice ${bill.id} stays unnumbered offline — ${reason}`)
  }
}
