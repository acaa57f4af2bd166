import { contentValues } from './content'
import type { Customer } from './records/Customer'
import type { Product } from './records/Product'
import { SYNC_PENDING } from './schema'
import { isAllSent } from './sync/marks'

/** What the server still has to be told of a record that it knows. */
export type PendingOp = 'update' | 'delete' | 'restore'

const FOLDED: Readonly<Record<string, Record<PendingOp, PendingOp | null>>> = {
  // A deletion that was taken back before it was sent never happened, but the record may differ.
  delete: { update: 'update', delete: 'delete', restore: 'update' },
  // The change goes out with the restore. Deleted again, the record is what the server has: taken
  // for a deletion that never was, the next restore would not be sent.
  restore: { update: 'restore', delete: null, restore: 'restore' },
}

export function nextOp(
  previous: string | null,
  action: PendingOp,
  onServer: boolean,
): PendingOp | null {
  if (!onServer) return null
  const folded = FOLDED[previous ?? '']
  return folded ? folded[action] : action
}

/**
 * What the server has of a record that is about to change here. Only what differs is sent: whole, the record
 * would put the old price back over one that another phone has set meanwhile.
 */
export function serverKnows(record: Customer | Product): string | null {
  if (!record.serverId) return null
  return isAllSent(record) ? JSON.stringify(contentValues(record.raw)) : record.raw.server_knows
}

/** The columns that make a changed party or item wait for the next sync. */
export function markedPending(record: Customer | Product, action: PendingOp, now: number) {
  const { pendingOp, serverId, deletedAt } = record
  // Saved from a form that was open when the record was deleted: that still has to be told.
  const staysDeleted = action === 'update' && deletedAt !== null && pendingOp === 'delete'
  return {
    pending_op: staysDeleted ? pendingOp : nextOp(pendingOp, action, serverId !== null),
    server_knows: serverKnows(record),
    sync_status: SYNC_PENDING,
    sync_error: null,
    updated_at: now,
  }
}
