export type PushOp = 'create' | 'patch' | 'delete' | 'restore' | 'skip'

interface Local {
  serverId: string | null
  deleted: boolean
  pendingOp: string | null
}

/** What the server still has to be told of a pending party or item. */
export function pushOp({ serverId, deleted, pendingOp }: Local): PushOp {
  if (!serverId) return deleted ? 'skip' : 'create'
  if (pendingOp === 'delete') return 'delete'
  if (pendingOp === 'restore') return 'restore'
  // Without a word of what is pending, a deletion may not have reached the server.
  return deleted && pendingOp === null ? 'delete' : 'patch'
}

export interface PulledState {
  isActive: boolean
  /** Only false keeps a record off the phone. */
  usable?: boolean
}

export type PullDecision = 'keep-local' | 'update' | 'fill-in' | 'ignore' | 'create'

interface Own {
  /** All of it was sent. */
  clean: boolean
  /** What waits is a few fields, and the others may follow the server. */
  fillsIn?: boolean
}

/** Whether a pulled record may be written; `local` is the phone's own copy. */
export function decide(
  local: Own | null | undefined,
  { isActive, usable }: PulledState,
): PullDecision {
  if (local?.clean) return 'update'
  if (local) return local.fillsIn && isActive ? 'fill-in' : 'keep-local'
  return isActive && usable !== false ? 'create' : 'ignore'
}

export const isPullableInvoice = (status: string): boolean => status !== 'DRAFT'

export const invoiceState = (status: string): PulledState => ({
  isActive: status !== 'CANCELLED',
  usable: status === 'ISSUED',
})

/** A server time in milliseconds; the epoch says that there is none. */
export const serverTime = (text: string | null | undefined): number | null =>
  Date.parse(text ?? '') || null

/** The version that an edit is based on, as the server reads it. */
export const baseVersion = <F>(time: number | null | undefined, fallback: F): string | F =>
  time && time > 0 ? new Date(time).toISOString() : fallback
