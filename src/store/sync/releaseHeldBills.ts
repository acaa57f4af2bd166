import { eq } from '../clauses'
import { database, invoices } from '../database'
import { offlinePushOrder } from '../numbers/offlineNumber'
import { SYNC_ERROR, SYNC_PENDING } from '../schema'
import { billToSend } from './billToSend'
import { isHeldByAnother } from './heldWords'

/**
 * Lets bills go out again that were held up by another record, once that is put right: after a day
 * without a connection one refused item can hold a hundred of them, and nobody would press for each.
 */
export async function releaseHeldBills(): Promise<void> {
  const refused = await invoices
    .query(eq('deleted_at', null), eq('sync_status', SYNC_ERROR))
    .fetchSaved()
  if (!refused.some(({ syncError }) => isHeldByAnother(syncError))) return
  /** The lines of numbers in which an earlier bill is still refused. */
  const stuck = new Set<string>()
  const entries = refused.map((bill) => ({ bill, offline: bill.offlineNumber }))
  for (const { bill, offline } of offlinePushOrder(entries)) {
    const line = offline && `${offline.series} ${offline.fiscalYear}`
    const isFree =
      isHeldByAnother(bill.syncError) &&
      !(line && stuck.has(line)) &&
      !('blocked' in (await billToSend(bill)))
    if (!isFree) {
      if (line) stuck.add(line)
      continue
    }
    await database.write(async () => {
      const current = await invoices.find(bill.id)
      if (current.syncState !== SYNC_ERROR) return
      current.update({ sync_status: SYNC_PENDING, sync_error: null, updated_at: Date.now() })
    })
  }
}
