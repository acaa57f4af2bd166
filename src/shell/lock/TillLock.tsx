import { counterOverlays } from '#/sell/counter/routes'
import { AppLockGate, type AppLockGateProps } from './AppLockGate'
import { useAppLock } from './useAppLock'

/**
 * The lock of a till. Where it asks its own people for their PINs, the account's stays out of it: the owner would
 * have to tell it to the cashier, and it also guards what only he may do.
 */
export function TillLock(gate: AppLockGateProps) {
  const { state } = useAppLock()
  const asksStaff = counterOverlays.useStaffLock(state !== 'unlocked')
  if (asksStaff === null) return null
  return <AppLockGate {...gate} isLeftOut={asksStaff && state !== 'loading'} />
}
