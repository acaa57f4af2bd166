import { createContext, useContext } from 'react'
import type { createSession } from './session/createSession'
import type { SessionState } from './session/SessionStore'

type Methods = ReturnType<typeof createSession>['methods']

export interface AuthContextValue
  extends
    Methods,
    Pick<SessionState, 'status' | 'sessionKey' | 'pendingInvite' | 'heldDevice' | 'shopChoice'> {
  /** A second step is due; `setup` when the account has none yet and the shop asks for it. */
  twoStep: { setup: boolean } | null
}

export const AuthContext = createContext<AuthContextValue | null>(null)

export function useAuth(): AuthContextValue {
  const auth = useContext(AuthContext)
  if (!auth) throw new Error('useAuth must be used within AuthProvider')
  return auth
}
