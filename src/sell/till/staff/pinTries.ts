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

export const lockedMs = (tries: PinTries | null | undefined, now: number): number =>
  Math.max(0, (tries?.until ?? 0) - now)
