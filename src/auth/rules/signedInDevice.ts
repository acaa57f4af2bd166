export interface SessionRow {
  sessionId: string
  deviceLabel?: string | null
  /** "MOB" for the phone application, "DESK" and "POS" for the ones of a computer. */
  platform?: string | null
  /** The phone application's ids begin with "mob-". */
  deviceId?: string | null
  userAgent?: string | null
  /** The one that asks. */
  current: boolean
  lastUsedAt: string
  signedInAt: string
}

type SessionKind = 'phone' | 'desktop' | 'browser' | 'unknown'

/** How a signed-in device is called when it has no name of its own. */
export function sessionKind({
  platform,
  deviceId,
  userAgent,
}: Pick<SessionRow, 'platform' | 'deviceId' | 'userAgent'>): SessionKind {
  if (platform === 'MOB' || deviceId?.startsWith('mob-')) return 'phone'
  if (platform === 'DESK' || platform === 'POS') return 'desktop'
  const agent = userAgent ?? ''
  const isBrowser = /mozilla/i.test(agent)
  if (/android|iphone|okhttp|expo|hermes/i.test(agent) && !isBrowser) return 'phone'
  if (/tauri/i.test(agent)) return 'desktop'
  return isBrowser ? 'browser' : 'unknown'
}
