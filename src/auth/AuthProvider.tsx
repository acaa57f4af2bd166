import { type ReactNode, useEffect, useMemo, useState } from 'react'
import { clearSession, getOnboardingToken, getToken } from '../net/session'
import { AuthContext, type AuthStatus } from './useAuth'

async function storedStatus(): Promise<AuthStatus> {
  if (await getToken()) return 'signedIn'
  return (await getOnboardingToken()) ? 'needsBusiness' : 'signedOut'
}

export function AuthProvider({ children }: { children: ReactNode }) {
  const [status, setStatus] = useState<AuthStatus>('loading')

  useEffect(() => {
    storedStatus().then(setStatus, () => setStatus('signedOut'))
  }, [])

  const value = useMemo(
    () => ({
      status,
      sessionKey: 0,
      async signOut() {
        await clearSession()
        setStatus('signedOut')
      },
    }),
    [status],
  )
  return <AuthContext value={value}>{children}</AuthContext>
}
