import { useEffect, useState } from 'react'
import { useAuth } from '../auth/useAuth'
import { TwoStepPrompt } from '../auth/parts/TwoStepPrompt'
import { CreateAccountScreen } from '../auth/screens/CreateAccountScreen'
import { CreateBusinessScreen } from '../auth/screens/CreateBusinessScreen'
import { LoginScreen } from '../auth/screens/LoginScreen'
import { ConfirmChange } from '../shell/stepup/ConfirmChange'
import { AppLockGate } from '../shell/lock/AppLockGate'
import { TillLock } from '../shell/lock/TillLock'
import { MainShell } from '../shell/MainShell'
import { useDatabaseProblem } from '../store/useDatabaseProblem'
import { useThemeMode } from '../ui/theme/theme'
import { CounterNeedsShop } from './CounterNeedsShop'
import { FullScreenText } from './FullScreenText'
import { APP_MODE } from './mode'
import { StartAgain } from './StartAgain'
import { StartSpinner } from './StartSpinner'

/** Fills the screen with what the session allows. */
export const Root = () => (
  <StartAgain>
    <Session />
  </StartAgain>
)

function Session() {
  const { status, sessionKey } = useAuth()
  const { reloadPalette } = useThemeMode()
  const [signingUp, setSigningUp] = useState(false)
  const [newEmail, setNewEmail] = useState<string>()
  const problem = useDatabaseProblem()

  useEffect(() => {
    void reloadPalette()
    // Each session has its own palette.
  }, [status, sessionKey, reloadPalette])

  // The next person to sign in on this phone may be another one.
  useEffect(() => {
    if (status === 'signedIn') setNewEmail(undefined)
  }, [status])

  // A shop without its records looks empty, and loses what is sold in it.
  if (problem) return <FullScreenText text={problem} />

  switch (status) {
    case 'loading':
      return <StartSpinner />
    case 'needsBusiness':
      return APP_MODE === 'counter' ? (
        <CounterNeedsShop />
      ) : (
        <>
          <CreateBusinessScreen />
          <TwoStepPrompt />
        </>
      )
    case 'signedIn': {
      const Gate = APP_MODE === 'counter' ? TillLock : AppLockGate
      // Inside the gate, so that no change can be confirmed on a locked phone.
      return (
        <Gate SignIn={LoginScreen}>
          <MainShell key={sessionKey} />
          <ConfirmChange />
          <TwoStepPrompt />
        </Gate>
      )
    }
    case 'signedOut':
      return APP_MODE !== 'counter' && signingUp ? (
        <CreateAccountScreen
          onBackToLogin={(email) => {
            setNewEmail(email)
            setSigningUp(false)
          }}
        />
      ) : (
        <LoginScreen email={newEmail} onCreateAccount={() => setSigningUp(true)} />
      )
  }
}
