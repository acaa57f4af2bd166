import { POS_GUARDED, type PosRules } from '../rules/posConfig'
import { roleCan } from '../rules/roleCan'
import type { PosStaff } from './cleanStaff'

type Staff = readonly PosStaff[]

/** Those who can say who they are. */
export const withPin = (staff: Staff): PosStaff[] =>
  staff.filter(({ isActive, pin }) => isActive && pin)

/** Whether somebody has to unlock the counter at all. */
export const lockOn = (staff: Staff | null | undefined): boolean => withPin(staff ?? []).length > 0

export const managers = (staff: Staff): PosStaff[] =>
  withPin(staff).filter(({ posRole }) => posRole === 'manager' || posRole === 'admin')

export const approvers = (staff: Staff, action: string): PosStaff[] =>
  managers(staff).filter(({ posRole }) => roleCan(posRole, action) === 'yes')

/** Of callers that ask for a discount only when it is over the cap. */
export const OVER_ANY_CAP_BPS = 10_001

/** Whether the rules ask for a manager; the discount counts for "discountOverCap" alone. */
export const needsManager = (
  action: string,
  { managerPinFor, discountCapBps }: Pick<PosRules, 'managerPinFor' | 'discountCapBps'>,
  discountBps = 0,
): boolean =>
  managerPinFor.some((one) => one === action) &&
  (action !== 'discountOverCap' || discountBps > discountCapBps)

/** Whether somebody who may do it with a manager's leave alone just does it: nobody wants, or can give, leave. */
export const goesUnasked = (
  action: string,
  rules: PosRules | null,
  staff: Staff | null | undefined,
  discountBps = 0,
): boolean =>
  POS_GUARDED.some((one) => one === action) &&
  (!rules ||
    !needsManager(action, rules, discountBps) ||
    approvers(staff ?? [], action).length === 0)

export const idleLock = (
  { autoLockSeconds }: Pick<PosRules, 'autoLockSeconds'>,
  idleMs: number,
): boolean => autoLockSeconds > 0 && idleMs >= autoLockSeconds * 1000
