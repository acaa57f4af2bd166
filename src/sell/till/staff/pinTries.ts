/** Wrong PINs of one person on this phone. */
export interface PinTries {
  /** Since the last right one, or the last lock. */
  fails: number
  /** Locked until then; 0 for never. */
  until: number
}

export const MAX_TRIES = 5
export const LOCK_MS = 30_000

export const noTries: PinTries = { fails: 0, until: 0 }

export function afterTry(
  tries: PinTries | null | undefined,
  right: boolean,
  now: number,
): PinTries {
  if (right) return noTries
  const { fails, until } = tries ?? noTries
  return fails + 1 >= MAX_TRIES ? { fails: 0, until: now + LOCK_MS } : { fails: fails + 1, until }
}

/** No lock is as long: it comes from a clock that was set back since, and would keep a cashier out for days. */
const TOO_LONG_MS = 3_600_000

export function lockedMs(tries: PinTries | null | undefined, now: number): number {
  const left = (tries?.until ?? 0) - now
  return left > 0 && left < TOO_LONG_MS ? left : 0
}
