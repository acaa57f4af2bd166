/*
 * Creates one lock for each mounted provider, starts and stops it with the mount, and shares its
 * methods, merged with its current state, through the context.
 */
import { type ReactNode, useEffect, useMemo, useState, useSyncExternalStore } from 'react'
import { createAppLock } from './createAppLock'
import { AppLockContext } from './useAppLock'

export function AppLockProvider({ children }: { children: ReactNode }) {
  const [lock] = useState(createAppLock)
  const now = useSyncExternalStore(lock.listen, lock.now)
  useEffect(() => lock.start(), [lock])
  const value = useMemo(() => ({ ...lock, ...now }), [lock, now])
  return <AppLockContext value={value}>{children}</AppLockContext>
}
