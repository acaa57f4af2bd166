import { SYNC_PENDING } from './schema'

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

interface Sent {
  pendingOp: string | null
  serverId: string | null
  deletedAt: number | null
}

/** The columns that make a changed party or item wait for the next sync. */
export function markedPending(record: Sent, action: PendingOp, now: number) {
  const { pendingOp, serverId, deletedAt } = record
  // Saved from a form that was open when the record was deleted: that still has to be told.
  const staysDeleted = action === 'update' && deletedAt !== null && pendingOp === 'delete'
  return {
    pending_op: staysDeleted ? pendingOp : nextOp(pendingOp, action, serverId !== null),
    sync_status: SYNC_PENDING,
    sync_error: null,
    updated_at: now,
  }
}
