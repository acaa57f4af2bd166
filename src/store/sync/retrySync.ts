import { database } from '../database'
import type { StoredRecord, Values } from '../engine/StoredRecord'
import { SYNC_PENDING } from '../schema'
import { syncNow } from './syncNow'

/** The tables whose records are sent one by one, so that the server can refuse one of them. */
export type SyncedTable = 'customers' | 'products' | 'invoices' | 'payments'

/** Sends a record again that the server had refused. */
export async function retrySync<T extends SyncedTable>(record: StoredRecord<T>): Promise<void> {
  const waiting = { sync_status: SYNC_PENDING, sync_error: null, updated_at: Date.now() }
  await database.write(async () => record.update(waiting as Omit<Values<T>, 'id'>))
  void syncNow()
}
