import { SYNC_PENDING } from './schema'

/** What the server still has to be told of a record that it knows. */
export type PendingOp = 'update' | 'delete' | 'restore'

const FOLDED: Readonly<Record<string, Record<PendingOp, PendingOp>>> = {
  // A deletion that was taken back before it was sent never happened, but the record may differ.
  delete: { update: 'update', delete: 'delete', restore: 'update' },
  // The change goes out with the restore.
  restore: { update: 'restore', delete: 'delete', restore: 'restore' },
}

export function nextOp(
  previous: string | null,
  action: PendingOp,
  onServer: boolean,
): PendingOp | null {
  if (!onServer) return null
  return FOLDED[previous ?? '']?.[action] ?? action
}

interface Sent {
  pendingOp: string | null
  serverId: string | null
}

/** The columns that make a changed party or item wait for the next sync. */
export const markedPending = (record: Sent, action: PendingOp, now: number) => ({
  pending_op: nextOp(record.pendingOp, action, record.serverId !== null),
  sync_status: SYNC_PENDING,
  sync_error: null,
  updated_at: now,
})
