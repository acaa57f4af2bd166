/*
 * Takes a new PIN in two passes over the same pad and calls `onDone` only when both agree. `first`
 * decides the pass: null while choosing, afterwards the PIN to be repeated. A mismatch or a
 * failing `onDone` leads back to the first pass with the reason shown.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { isObviousPin, PIN_RE } from '../rules/pin'
import { PadLink } from './PadLink'
import { PinPad } from './PinPad'

interface PinSetupProps {
  /** May fail with a sentence for the person. */
  onDone: (pin: string) => unknown
  onSkip?: () => void
  skipLabel?: string
  title?: string
}

/** Asks for a new PIN twice. */
export function PinSetup({ onDone, onSkip, skipLabel, title }: PinSetupProps) {
  const [first, setFirst] = useState<string | null>(null)
  const [error, setError] = useState('')

  function startAgain(why: string): void {
    setFirst(null)
    setError(why)
  }

  async function submit(pin: string): Promise<void> {
    if (!PIN_RE.test(pin)) return setError(tr('Use 4 to 6 digits.'))
    if (first === null) {
      // Checked in the first pass only, because the second entry must equal one that got through
      // here.
      if (isObviousPin(pin)) {
        return setError(tr('That PIN is too easy to guess. Pick another one.'))
      }
      setFirst(pin)
      return setError('')
    }
    if (pin !== first) return startAgain(tr('The two PINs did not match. Start again.'))
    try {
      await onDone(pin)
    } catch (failure) {
      // The message of an `Error` is shown to the person as it is; anything else thrown, or an
      // empty message, gives the general text.
      const sentence = failure instanceof Error ? failure.message : ''
      startAgain(sentence || tr('Could not save the PIN.'))
    }
  }

  // Also chooses the pad's `key`, so React mounts a new pad for each pass and no digits or busy
  // flag carry over.
  const isFirst = first === null
  return (
    <PinPad
      key={isFirst ? 'first' : 'again'}
      title={isFirst ? (title ?? tr('Choose a PIN')) : tr('Enter it again')}
      subtitle={
        isFirst
          ? tr('4 to 6 digits. You will enter it to open the app.')
          : tr('To make sure it is the one you meant.')
      }
      error={error}
      onSubmit={submit}
      footer={onSkip ? <PadLink label={skipLabel ?? tr('Cancel')} onPress={onSkip} /> : null}
    />
  )
}
