import type { AppLockRecord } from './AppLockRecord'

/** The account's PIN as the server describes it. */
export interface ServerPin {
  updatedAt: string
  length?: number | null
}

export type SyncPlan = 'none' | 'verify' | 'stale' | 'clearOff' | 'delete' | 'put' | 'dropLocal'

/** What brings the phone's PIN and the server's together. Moments are UTC texts of one form. */
export function planSync(
  local: Pick<AppLockRecord, 'hash' | 'reauth' | 'synced' | 'updatedAt'> | null,
  pendingOff: string | null,
  server: ServerPin | null,
): SyncPlan {
  if (local?.reauth) return 'none'
  if (pendingOff) return server && server.updatedAt > pendingOff ? 'clearOff' : 'delete'
  if (!local?.hash) return server ? 'verify' : 'none'
  if (local.synced) {
    if (!server) return 'dropLocal'
    return server.updatedAt === local.updatedAt ? 'none' : 'stale'
  }
  return server && server.updatedAt > (local.updatedAt ?? '') ? 'stale' : 'put'
}
