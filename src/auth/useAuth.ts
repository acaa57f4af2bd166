import { createContext, useContext } from 'react'

export type AuthStatus = 'loading' | 'signedOut' | 'needsBusiness' | 'signedIn'

export interface AuthContextValue {
  status: AuthStatus
  /** Another number for every session that a shell was built for. */
  sessionKey: number
  signOut: () => Promise<unknown>
}

export const AuthContext = createContext<AuthContextValue | null>(null)

export function useAuth(): AuthContextValue {
  const auth = useContext(AuthContext)
  if (!auth) throw new Error('useAuth must be used within AuthProvider')
  return auth
}
