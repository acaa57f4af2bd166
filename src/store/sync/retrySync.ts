import { database } from '../database'
import { serverKnows } from '../pendingOp'
import { Customer } from '../records/Customer'
import type { Payment } from '../records/Payment'
import { Product } from '../records/Product'
import { SYNC_ERROR, SYNC_PENDING, SYNC_SYNCED } from '../schema'
import { isAllSent } from './marks'
import { syncNow } from './syncNow'

/** The tables whose records are sent one by one, so that the server can refuse one of them. */
export type SyncedTable = 'customers' | 'products' | 'invoices' | 'payments'

/** A record of any of these tables: all have the columns. */
interface Refused {
  update: (waiting: { sync_status: string; sync_error: null; updated_at: number }) => void
}

/** Sends a refused record once more. */
export async function retrySync(record: Refused): Promise<void> {
  const waiting = { sync_status: SYNC_PENDING, sync_error: null, updated_at: Date.now() }
  await database.write(() => {
    if (record instanceof Customer || record instanceof Product) {
      // Nothing of it is left to send: what it said of an undone change has been read.
      if (isAllSent(record)) return record.update({ ...waiting, sync_status: SYNC_SYNCED })
      record.update({ server_knows: serverKnows(record) })
    }
    record.update(waiting)
  })
  void syncNow()
}

/** Takes a payment off the phone that the books will not have. */
export async function discardRefusedPayment(payment: Payment): Promise<void> {
  if (payment.syncState !== SYNC_ERROR) return
  const now = Date.now()
  await database.write(() =>
    payment.update({
      deleted_at: now,
      sync_status: SYNC_SYNCED,
      sync_error: null,
      updated_at: now,
    }),
  )
}
