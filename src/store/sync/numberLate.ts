import { noteSlowLine } from '#/net/slowLine'
import { eq } from '../clauses'
import { invoices } from '../database'
import { SYNC_PENDING } from '../schema'
import { giveOfflineNumber } from '../writes/giveOfflineNumber'
import { isSyncBusy } from './busy'

/** So long does a customer wait for the slip before the bill does without the server's number. */
const NUMBER_WAIT_MS = 5000

const watched = new Set<string>()

async function numberNow(id: string): Promise<void> {
  const [bill] = await invoices
    .query(eq('id', id), eq('deleted_at', null), eq('sync_status', SYNC_PENDING))
    .fetch()
  if (!bill || bill.offlineNumber) return
  // A bill may wait for something else, such as a right, while the line is well.
  if (isSyncBusy()) noteSlowLine()
  await giveOfflineNumber(bill)
}

/**
 * A phone that is connected may wait a minute for an answer, and the customer with it. What has no number by
 * then takes one of this phone's own, as without a connection.
 */
export async function numberLate(): Promise<void> {
  const waiting = await invoices
    .query(eq('deleted_at', null), eq('sync_status', SYNC_PENDING), eq('server_id', null))
    .fetch()
  for (const { id, offlineNumber } of waiting) {
    if (offlineNumber || watched.has(id)) continue
    watched.add(id)
    setTimeout(() => {
      watched.delete(id)
      // It still gets the server's number.
      numberNow(id).catch(() => undefined)
    }, NUMBER_WAIT_MS)
  }
}
