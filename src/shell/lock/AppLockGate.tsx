import { type ComponentType, type ReactNode, useEffect, useLayoutEffect, useState } from 'react'
import { ActivityIndicator, Platform, StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { onBackPress } from '#/platform/back'
import { beep } from '#/platform/beep'
import { forgetDialogs, lockDialogs } from '#/platform/dialogs'
import { useReaderCodes } from '#/ui/reader/useReaderCodes'
import { FullScreen } from '#/ui/surfaces/FullScreen'
import { BehindLock } from '#/ui/surfaces/Over'
import { useTheme } from '#/ui/theme/theme'
import { type AppLockState, canGoBackToPin } from './createAppLock'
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

export interface AppLockGateProps {
  /** The login screen, for a phone that needs its owner. */
  SignIn: ComponentType<LockSignInProps>
  /** Something else asks who is there. */
  isLeftOut?: boolean
  children: ReactNode
}

/**
 * Lets nobody at the signed-in screens while the phone is locked. They are not built before it is unlocked; after
 * that they stay as they are behind the lock, with all that is typed, and a photo taken meanwhile arrives there.
 */
export function AppLockGate({ SignIn, isLeftOut = false, children }: AppLockGateProps) {
  const { state } = useAppLock()
  const isOpen = isLeftOut || state === 'unlocked'
  const [isBuilt, setBuilt] = useState(false)
  // Whoever has signed in anew begins anew.
  const stays = isOpen || (isBuilt && state !== 'setNew')
  if (stays !== isBuilt) setBuilt(stays)

  useLayoutEffect(() => {
    if (!stays) forgetDialogs()
    lockDialogs(isOpen || !stays ? 'unlocked' : state === 'reauth' ? 'signIn' : 'locked')
  }, [isOpen, stays, state])
  useEffect(
    () => () => {
      forgetDialogs()
      lockDialogs('unlocked')
    },
    [],
  )
  const lock = <Lock state={state} SignIn={SignIn} />
  return (
    <>
      {stays && (
        <View
          style={[styles.all, !isOpen && UNSEEN]}
          aria-hidden={!isOpen && Platform.OS !== 'web'}
        >
          <BehindLock value={!isOpen}>{children}</BehindLock>
        </View>
      )}
      {!isOpen && (stays ? <OverAll>{lock}</OverAll> : lock)}
    </>
  )
}

/** It keeps its place: lists would scroll back in a view without one. */
const UNSEEN: object = Platform.OS === 'web' ? { visibility: 'hidden' } : { opacity: 0 }

/** Keeps the back button and the barcode reader from the screens behind the lock, too. */
function OverAll({ children }: { children: ReactNode }) {
  useEffect(() => onBackPress(() => true), [])
  useReaderCodes(beep)
  return (
    <FullScreen atOnce onClose={() => {}}>
      {children}
    </FullScreen>
  )
}

function Lock({ state, SignIn }: Pick<AppLockGateProps, 'SignIn'> & { state: AppLockState }) {
  const { setPin, skipNewPin } = useAppLock()
  switch (state) {
    case 'unlocked':
      return null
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
  all: { flex: 1 },
  loading: { flex: 1, alignItems: 'center', justifyContent: 'center' },
})
