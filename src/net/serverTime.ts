const HOUR_MS = 3_600_000

/** The phone's clock when the server answered last, and how long the application had run by then. */
let told: { aheadMs: number; at: number; ranMs: number } | null = null

/** How far the server's clock is ahead of this phone's; null until it has answered since the start. */
export const serverAheadMs = (): number | null => told && told.aheadMs

/**
 * Whether that may be true no more, because somebody has set the phone's clock since. One that slept looks the same:
 * it counts no time meanwhile.
 */
export const isClockSet = (): boolean =>
  told !== null && Math.abs(Date.now() - told.at - (performance.now() - told.ranMs)) > HOUR_MS

/** Every answer says when it was given. */
export function noteServerTime({ headers }: Pick<Response, 'headers'>): void {
  const at = Date.parse(headers.get('date') ?? '')
  const now = Date.now()
  if (!Number.isNaN(at)) told = { aheadMs: at - now, at: now, ranMs: performance.now() }
}
