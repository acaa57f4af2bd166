/*
 * Shares the lock's functions and its present state with components through one React context.
 */
import { createContext, useContext } from 'react'
import { tr } from '#/i18n/tr'
import type { AppLockNow, createAppLock } from './createAppLock'

export type AppLockContextValue = ReturnType<typeof createAppLock> & AppLockNow

export const AppLockContext = createContext<AppLockContextValue | null>(null)

export function useAppLock(): AppLockContextValue {
  // Null is the default outside a provider, so a misplaced component fails here by name.
  const lock = useContext(AppLockContext)
  if (!lock) throw new Error(tr('useAppLock must be used within AppLockProvider'))
  return lock
}
