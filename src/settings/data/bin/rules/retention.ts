export const RECYCLE_BIN_RETENTION_DAYS = 30
/** What was deleted before there was a limit gets its full time from this day on. */
export const RECYCLE_BIN_POLICY_STARTS_AT = '2026-10-10T00:00:00.000Z'

const DAY_MS = 86_400_000

/** When a deleted record leaves the bin. */
export const purgeAtMs = (deletedAt: number, days = RECYCLE_BIN_RETENTION_DAYS): number =>
  Math.max(deletedAt, Date.parse(RECYCLE_BIN_POLICY_STARTS_AT)) + days * DAY_MS

export const pastRetention = (
  deletedAt: number,
  now = Date.now(),
  days = RECYCLE_BIN_RETENTION_DAYS,
): boolean => purgeAtMs(deletedAt, days) <= now

export const daysLeftUntil = (moment: number | string, now = Date.now()): number =>
  Math.ceil((new Date(moment).getTime() - now) / DAY_MS)
