import { database } from '../database'
import type { StoredRecord, Values } from '../engine/StoredRecord'
import type { Payment } from '../records/Payment'
import { SYNC_ERROR, SYNC_PENDING, SYNC_SYNCED } from '../schema'
import { syncNow } from './syncNow'

/** The tables whose records are sent one by one, so that the server can refuse one of them. */
export type SyncedTable = 'customers' | 'products' | 'invoices' | 'payments'

/** Sends a refused record once more. */
export async function retrySync<T extends SyncedTable>(record: StoredRecord<T>): Promise<void> {
  const waiting = { sync_status: SYNC_PENDING, sync_error: null, updated_at: Date.now() }
  // Every synced table has these columns, which TypeScript cannot see for any table at once.
  await database.write(() => record.update(waiting as Omit<Values<T>, 'id'>))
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
