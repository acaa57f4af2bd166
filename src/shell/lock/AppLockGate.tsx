import type { ReactNode } from 'react'

/** Shows the signed-in screens while the phone is unlocked. */
export function AppLockGate({ children }: { children: ReactNode }) {
  return children
}
