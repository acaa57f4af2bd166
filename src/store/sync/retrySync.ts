import { database } from '../database'
import type { Customer } from '../records/Customer'
import type { Invoice } from '../records/Invoice'
import type { Payment } from '../records/Payment'
import type { Product } from '../records/Product'
import { SYNC_ERROR, SYNC_PENDING, SYNC_SYNCED } from '../schema'
import { syncNow } from './syncNow'

/** Sends a refused record once more. */
export async function retrySync(record: Customer | Product | Invoice | Payment): Promise<void> {
  const now = Date.now()
  await database.write(() =>
    record.update({ sync_status: SYNC_PENDING, sync_error: null, updated_at: now }),
  )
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
