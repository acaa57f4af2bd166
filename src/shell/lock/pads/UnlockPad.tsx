/*
 * Draws the pad for the PIN kept on this phone, and offers the fingerprint once the device says
 * that it can be used. Submitted entries go to `checkPin`; where the length is unknown, shorter
 * ones are tried through `tryQuietly`. While `useTimeLeft` reports a wait, the pad is disabled, a
 * countdown replaces the subtitle, and the fingerprint link is hidden.
 */
import { useEffect, useState } from 'react'
import { View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { canUnlockWithBiometrics } from '../biometricUnlock'
import { knownLength } from '../rules/pin'
import { countdown } from '../rules/waitTexts'
import { useAppLock } from '../useAppLock'
import { wrongPinText } from '../whyPinRefused'
import { PadLink } from './PadLink'
import { PinPad } from './PinPad'
import { useTimeLeft } from './useTimeLeft'

/** Asks for the phone's own PIN, or the finger that stands in for it. */
export function UnlockPad() {
  const { rec, checkPin, tryQuietly, unlockWithBiometrics, forgot } = useAppLock()
  const [wasWrong, setWasWrong] = useState(false)
  const [takesFinger, setTakesFinger] = useState(false)
  const left = useTimeLeft(rec)
  const isWaiting = left > 0

  useEffect(() => {
    // Set by the cleanup, so that an answer arriving after the pad has gone does not open the
    // fingerprint prompt.
    let gone = false
    void canUnlockWithBiometrics().then((can) => {
      if (gone || !can) return
      setTakesFinger(true)
      // Asks at once, without a press; the link stays for another try.
      void unlockWithBiometrics()
    })
    return () => {
      gone = true
    }
  }, [unlockWithBiometrics])

  return (
    <PinPad
      title={tr('Enter your PIN')}
      subtitle={
        isWaiting
          ? trf('Too many wrong tries. Try again in {0}.', countdown(left))
          : tr('The shop is locked.')
      }
      error={wasWrong && !isWaiting ? wrongPinText(rec?.fails ?? 0) : ''}
      disabled={isWaiting}
      size={knownLength(rec?.length)}
      onTyped={tryQuietly}
      onSubmit={async (pin) => setWasWrong((await checkPin(pin)) === 'wrong')}
      footer={
        <View>
          {takesFinger && !isWaiting && (
            <PadLink
              label={tr('Unlock with fingerprint')}
              onPress={() => void unlockWithBiometrics()}
            />
          )}
          <PadLink label={tr('Forgot PIN?')} onPress={() => void forgot()} />
        </View>
      }
    />
  )
}
