/*
 * Creates one session per mount, starts it in an effect and gives the tree its state and methods
 * through AuthContext.
 */
import { type ReactNode, useEffect, useMemo, useState, useSyncExternalStore } from 'react'
import { createSession } from './session/createSession'
import { AuthContext } from './useAuth'

export function AuthProvider({ children }: { children: ReactNode }) {
  const [{ store, start, methods }] = useState(createSession)
  const state = useSyncExternalStore(store.listen, store.now)
  useEffect(start, [start])

  const value = useMemo(() => {
    const { status, sessionKey, pendingInvite, heldDevice, shopChoice, challenge } = state
    // Consumers learn only whether two-step login must still be set up, not the challenge itself;
    // without a challenge twoStep stays empty.
    const twoStep = challenge && { setup: challenge.nextStep === 'two_step_setup' }
    return { ...methods, status, sessionKey, pendingInvite, heldDevice, shopChoice, twoStep }
  }, [state, methods])
  return <AuthContext value={value}>{children}</AuthContext>
}
