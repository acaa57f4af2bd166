import type { ReactNode } from 'react'
import { LoginScreen } from '../auth/screens/LoginScreen'
import { useStaffLock } from '../sell/till/staff/useStaffLock'
import { AppLockGate } from '../shell/lock/AppLockGate'
import { useAppLock } from '../shell/lock/useAppLock'
import { StartSpinner } from './StartSpinner'

/**
 * The lock of a till. Where it asks its own people for their PINs, the account's stays out of it: the owner would
 * have to tell it to the cashier, and it also guards what only he may do.
 */
export function TillLock({ children }: { children: ReactNode }) {
  const { state } = useAppLock()
  const asksStaff = useStaffLock(state !== 'unlocked')
  if (asksStaff === null) return <StartSpinner />
  return (
    <AppLockGate SignIn={LoginScreen} isLeftOut={asksStaff && state !== 'loading'}>
      {children}
    </AppLockGate>
  )
}
