import type { ComponentType, ReactNode } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { useTheme } from '#/ui/theme/theme'
import { canGoBackToPin } from './createAppLock'
import { LockPage } from './LockPage'
import { OnlinePad } from './pads/OnlinePad'
import { PadLink } from './pads/PadLink'
import { PinSetup } from './pads/PinSetup'
import { UnlockPad } from './pads/UnlockPad'
import { MAX_FAILS } from './rules/lockout'
import { useAppLock } from './useAppLock'

export interface LockSignInProps {
  onCreateAccount: () => void
  notice: string
  footer: ReactNode
}

interface AppLockGateProps {
  /** The login screen, for a phone that needs its owner. */
  SignIn: ComponentType<LockSignInProps>
  children: ReactNode
}

/** Holds the signed-in screens only while the phone is unlocked: a locked one has none to look at. */
export function AppLockGate({ SignIn, children }: AppLockGateProps) {
  const { state, setPin, skipNewPin } = useAppLock()
  switch (state) {
    case 'unlocked':
      return children
    case 'loading':
      return <Loading />
    case 'reauth':
      return <OwnerSignIn SignIn={SignIn} />
    case 'setNew':
      return (
        <LockPage>
          <PinSetup onDone={setPin} onSkip={skipNewPin} skipLabel={tr('Back')} />
        </LockPage>
      )
    case 'verify':
      return (
        <LockPage>
          <OnlinePad />
        </LockPage>
      )
    case 'locked':
      return (
        <LockPage>
          <UnlockPad />
        </LockPage>
      )
  }
}

function Loading() {
  const { accent, appBg } = useTheme()
  return (
    <View style={[styles.loading, { backgroundColor: appBg }]}>
      <ActivityIndicator size="large" color={accent} />
    </View>
  )
}

function OwnerSignIn({ SignIn }: Pick<AppLockGateProps, 'SignIn'>) {
  const { rec, backToPin } = useAppLock()
  const notice =
    rec && rec.fails >= MAX_FAILS
      ? trf(
          'The PIN was entered wrong {0} times, so this phone needs a sign-in. Sign in with the account that set it to open the shop. Your bills stay on this phone.',
          MAX_FAILS,
        )
      : tr(
          'Forgot your PIN? Sign in with the account that set it, then choose a new one. Your bills stay on this phone.',
        )
  return (
    <SignIn
      notice={notice}
      onCreateAccount={() =>
        alert(
          tr('Sign in instead'),
          tr('This phone is locked to an existing account. Sign in with that account.'),
        )
      }
      footer={
        rec && canGoBackToPin(rec) ? (
          <PadLink label={tr('Back to PIN')} onPress={() => void backToPin()} />
        ) : null
      }
    />
  )
}

const styles = StyleSheet.create({
  loading: { flex: 1, alignItems: 'center', justifyContent: 'center' },
})
