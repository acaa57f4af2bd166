import { trk } from '#/i18n/tr'

/** Whoever may let professionals into the books. While the role is not known, nobody is kept out. */
export const mayManageCa = (role: string | null | undefined): boolean =>
  !role || role === 'owner' || role === 'admin'

/** How far a professional may go, as the server's catalogue says. */
export interface CaLevel {
  level: string
  label?: string
  description?: string
  summary?: string
  offeredOnInvite?: boolean
  /** They may suggest corrections. */
  canPropose?: boolean
}

export const inviteLevels = (levels: readonly CaLevel[]): CaLevel[] =>
  levels.filter(({ offeredOnInvite }) => offeredOnInvite === true)

const levelOf = (level: string, levels: readonly CaLevel[]): CaLevel | undefined =>
  levels.find((one) => one.level === level)

/** For `tr`. */
export const levelLabel = (level: string, levels: readonly CaLevel[]): string =>
  levelOf(level, levels)?.summary || trk('Can look only')

export const canSuggest = (level: string, levels: readonly CaLevel[]): boolean =>
  levelOf(level, levels)?.canPropose ?? false

/** An audit's access goes on for 30 days at a time, never for months. */
export const extendsByWindowOnly = (level: string): boolean => level === 'temporary-audit-access'

const STATUS_LABELS = new Map([
  ['invited', trk('Invited — waiting for your CA to accept')],
  ['requested', trk('Requested')],
  ['approved', trk('Active')],
  ['paused', trk('Paused by you')],
  ['revoked', trk('Removed')],
  ['expired', trk('Expired')],
  ['declined', trk('Your CA declined')],
])

/** For `tr`. */
export const statusLabel = (status: string): string => STATUS_LABELS.get(status) ?? status

/** Shown by `tr`. */
export const ACTION_LABEL = {
  pause: trk('Pause'),
  resume: trk('Resume'),
  revoke: trk('Remove'),
  approve: trk('Approve'),
  extend: trk('Extend access'),
} as const

export type GrantAction = keyof typeof ACTION_LABEL

const ACTIONS = new Map<string, readonly GrantAction[]>([
  ['approved', ['pause', 'revoke']],
  ['paused', ['resume', 'revoke']],
  ['requested', ['approve', 'revoke']],
  ['invited', ['revoke']],
])

export const actionsFor = (status: string): readonly GrantAction[] => ACTIONS.get(status) ?? []

export const canExtend = (status: string): boolean =>
  ['approved', 'paused', 'invited'].includes(status)

/** Whoever loses something is told why. */
export const reasonRequired = (action: GrantAction): boolean =>
  action !== 'resume' && action !== 'approve'

export const CA_EXTEND_MONTHS = [3, 6, 12] as const

const DAY_MS = 86_400_000
const WINDOW_MS = 30 * DAY_MS
const LONGEST_MS = 366 * DAY_MS

/** The same day of a later month; one that the month lacks runs over into the next. */
function monthsAfter(time: number, months: number): number {
  const date = new Date(time)
  return date.setUTCMonth(date.getUTCMonth() + months)
}

/** When a new access ends, as ISO text; null for one without an end. */
export const expiryFrom = (
  months: number | null | undefined,
  now: number = Date.now(),
): string | null => (months ? new Date(monthsAfter(now, months)).toISOString() : null)

/** An access goes on from its end, and never for more than a year from today. */
export function extendedEnd(
  level: string,
  currentEnd: string | null | undefined,
  months: number,
  now: number = Date.now(),
): { at: string; capped: boolean } {
  const base = Math.max(now, currentEnd ? Date.parse(currentEnd) : now)
  const end = extendsByWindowOnly(level) ? base + WINDOW_MS : monthsAfter(base, months)
  const latest = now + LONGEST_MS
  return { at: new Date(Math.min(end, latest)).toISOString(), capped: end > latest }
}
