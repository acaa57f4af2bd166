import type { AppLockRecord } from './AppLockRecord'

/** Wrong entries that cost no wait. */
export const FREE_TRIES = 5
/** After so many the phone forgets the PIN. */
export const MAX_FAILS = 10
/** Checks that the pad makes by itself, between two successful unlocks. */
export const QUIET_BUDGET = 10
/** The waits after the fifth wrong entry and each one after it. */
export const LOCKOUT_STEPS = [30_000, 60_000, 300_000, 900_000, 3_600_000] as const

export const lockoutMs = (fails: number): number =>
  fails < FREE_TRIES
    ? 0
    : (LOCKOUT_STEPS[fails - FREE_TRIES] ?? LOCKOUT_STEPS[LOCKOUT_STEPS.length - 1] ?? 0)

/**
 * How long no PIN is taken yet. A wait longer than the wrong entries cost comes from a clock that was set
 * back since: it would keep the shop shut for days.
 */
export function waitLeft(
  { lockedUntil, fails }: Pick<AppLockRecord, 'lockedUntil' | 'fails'>,
  now: number,
): number {
  const left = lockedUntil - now
  return left > 0 && left <= lockoutMs(fails) ? left : 0
}

export function afterFailure(record: AppLockRecord, now: number): AppLockRecord {
  const fails = record.fails + 1
  if (fails >= MAX_FAILS) {
    return { ...record, fails, hash: null, reauth: true, lockedUntil: 0, verify: false }
  }
  const wait = lockoutMs(fails)
  return { ...record, fails, lockedUntil: wait ? now + wait : 0 }
}

export const afterSuccess = (record: AppLockRecord): AppLockRecord => ({
  ...record,
  fails: 0,
  lockedUntil: 0,
  quiet: 0,
})

export const afterQuietMiss = (record: AppLockRecord): AppLockRecord => ({
  ...record,
  quiet: (record.quiet ?? 0) + 1,
})

export const quietAllowed = ({ quiet = 0 }: AppLockRecord): boolean => quiet < QUIET_BUDGET
