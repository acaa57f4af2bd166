const HOUR_MS = 3_600_000

/** No answer takes as long, unless the phone slept before it read it. */
const TOO_LATE_MS = 120_000

/** The phone's clock when the server answered last, and how long the application had run by then. */
let told: { aheadMs: number; at: number; ranMs: number } | null = null

/** How far the server's clock is ahead of this phone's; null until it has answered since the start. */
export const serverAheadMs = (): number | null => told && told.aheadMs

/**
 * The same, for whoever may stop a till by it. When the phone's clock went on without the application, somebody has
 * set it, or the phone slept: it may be right by now, unless it is behind even so.
 */
export function surelyAheadMs(): number | null {
  if (!told) return null
  const leaptMs = Date.now() - told.at - (performance.now() - told.ranMs)
  return Math.abs(leaptMs) > HOUR_MS ? Math.max(0, told.aheadMs - leaptMs) : told.aheadMs
}

/** Every answer says when it was given. */
export function noteServerTime({ headers }: Pick<Response, 'headers'>, askedAt: number): void {
  const at = Date.parse(headers.get('date') ?? '')
  const now = Date.now()
  if (Number.isNaN(at) || Math.abs(now - askedAt) > TOO_LATE_MS) return
  told = { aheadMs: at - now, at: now, ranMs: performance.now() }
}
