/*
 * Shows a keypad whose PIN goes to `verifyPin`, and turns the outcome into the error text on the
 * pad. A result of 'locked' leads on to `waitText`, which builds its sentence from the message
 * that the lock store kept from the last refusal. A check that throws gives no result, so it gets
 * a text of its own.
 */
import { useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { lockedMessage, type OnlineCheck, serverLength } from '../lockStore'
import { serverWait } from '../rules/waitTexts'
import { useAppLock } from '../useAppLock'
import { PadLink } from './PadLink'
import { PinPad } from './PinPad'

function waitText(): string {
  const sentence = lockedMessage()
  const wait = serverWait(sentence)
  // Where no wait can be read from it, the server's sentence is shown as it came; the fixed text
  // covers a missing one.
  if (!wait) return sentence || tr('Too many wrong tries. Try again in 15 minutes.')
  return wait.unit === 'hour'
    ? trf('Too many wrong tries. Try again in {0} hour(s).', wait.n)
    : trf('Too many wrong tries. Try again in {0} minute(s).', wait.n)
}

function errorText(result: OnlineCheck): string {
  switch (result) {
    case 'ok':
      return ''
    case 'wrong':
      return tr('Wrong PIN. Try again.')
    case 'locked':
      return waitText()
    case 'offline':
      return tr('Connect to the internet once to open Orvanta on this phone.')
  }
}

/** Asks for the account's PIN, which only the server can check. */
export function OnlinePad() {
  const { verifyPin, forgot } = useAppLock()
  // React calls the passed function only at mount, so the number of digits cannot change while
  // somebody types.
  const [size] = useState(serverLength)
  const [error, setError] = useState('')
  return (
    <PinPad
      title={tr('Enter your PIN')}
      subtitle={tr('Enter the PIN you set for this account.')}
      error={error}
      size={size}
      onSubmit={async (pin) => {
        try {
          setError(errorText(await verifyPin(pin)))
        } catch {
          setError(tr('Could not check the PIN right now. Try again.'))
        }
      }}
      footer={<PadLink label={tr('Forgot PIN?')} onPress={() => void forgot()} />}
    />
  )
}
