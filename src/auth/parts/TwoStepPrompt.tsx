/*
 * Takes the second step of a sign-in through a sheet with two faces. CodeForm comes first and
 * sends the typed code; if the answer brings recovery codes, they go up to the prompt, which shows
 * them in place of the form. Only when those are dealt with does finishTwoStep run. Where the step
 * is being set up, useEnrolment also fetches the key to put into an authenticator app.
 */
import { useEffect, useState } from 'react'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Field } from '#/ui/page/Field'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import type { TwoStepEnrolment } from '../client'
import { useAuth } from '../useAuth'
import { AuthenticatorKey } from './AuthenticatorKey'
import { RecoveryCodes } from './RecoveryCodes'
import { signInFailed } from './signInFailed'
import { useCall } from './useCall'

/** Asks for the second step of a sign-in, and sets it up where the shop wants one. */
export function TwoStepPrompt() {
  const { twoStep, cancelTwoStep, finishTwoStep } = useAuth()
  // Null shows the code form. A list shows the recovery codes, and it changes what closing the
  // sheet means.
  const [codes, setCodes] = useState<readonly string[] | null>(null)

  // Also runs when the sheet is closed over the recovery codes: the code was accepted by then, so
  // closing goes on with the sign-in instead of cancelling it.
  const finish = () => {
    // Cleared first, so that the codes don't linger in state and come up in a later challenge.
    setCodes(null)
    finishTwoStep().catch((error: unknown) => alert(...signInFailed(error)))
  }
  const cancel = () => {
    setCodes(null)
    cancelTwoStep()
  }

  return (
    <Sheet
      visible={twoStep !== null}
      title={codes ? tr('Save these recovery codes now') : tr('Two-step login')}
      onClose={codes ? finish : cancel}
    >
      <SheetScroll>
        {codes ? (
          <RecoveryCodes codes={codes} onSaved={finish} />
        ) : (
          // A new challenge starts with an empty form.
          twoStep && (
            <CodeForm key={String(twoStep.setup)} setup={twoStep.setup} onCodes={setCodes} />
          )
        )}
      </SheetScroll>
    </Sheet>
  )
}

interface CodeFormProps {
  setup: boolean
  onCodes: (codes: readonly string[]) => void
}

function CodeForm({ setup, onCodes }: CodeFormProps) {
  const { twoStepSecret, completeTwoStep, cancelTwoStep } = useAuth()
  const [code, setCode] = useState('')
  const { busy, run } = useCall(signInFailed)
  const enrolment = useEnrolment(setup, twoStepSecret)

  const send = async () => {
    const sent = await run(async () => {
      // The code goes out as typed, spaces and hyphens included; they are left out only when the
      // button counts characters. Codes come back only in some cases, and without them the form
      // has nothing to pass up.
      const codes = await completeTwoStep(code)
      if (codes) onCodes(codes)
    })
    // After a failed try the field is emptied, ready for a fresh code.
    if (!sent) setCode('')
  }

  // The button wakes at six characters without spaces and hyphens: "123 456" counts six, "12-34"
  // only four. Outside setup a longer recovery code may be typed too, hence the default keyboard
  // and the room for 20 characters.
  return (
    <>
      <Body>
        {setup
          ? tr(
              'Your shop asks owners and admins to use two-step login. Add Orvanta to an authenticator app, then type the code it shows.',
            )
          : tr(
              'Open your authenticator app and type the 6-digit code for Orvanta. Lost your phone? Type a recovery code instead.',
            )}
      </Body>
      {enrolment && <AuthenticatorKey enrolment={enrolment} size={160} />}
      <Field
        label={tr('Code')}
        value={code}
        onChangeText={setCode}
        autoCapitalize="none"
        autoComplete="one-time-code"
        keyboardType={setup ? 'number-pad' : 'default'}
        maxLength={20}
        autoFocus
      />
      <Btn
        label={tr('Continue')}
        onPress={() => void send()}
        busy={busy}
        disabled={code.replace(/[\s-]/g, '').length < 6}
      />
      <Btn ghost label={tr('Cancel')} onPress={cancelTwoStep} />
    </>
  )
}

/**
 * Fetches the key once per setup and gives null until it is there, or if the call fails.
 * twoStepSecret is a dependency, so it must keep its identity between renders, or each new one
 * would ask for another key.
 */
function useEnrolment(
  setup: boolean,
  twoStepSecret: () => Promise<TwoStepEnrolment>,
): TwoStepEnrolment | null {
  const [enrolment, setEnrolment] = useState<TwoStepEnrolment | null>(null)
  useEffect(() => {
    if (!setup) return undefined
    // An answer can arrive after the form has closed; the flag then drops both the key and the
    // error message.
    let gone = false
    twoStepSecret().then(
      (made) => !gone && setEnrolment(made),
      (error: unknown) => !gone && alert(...signInFailed(error)),
    )
    return () => {
      gone = true
    }
  }, [setup, twoStepSecret])
  return enrolment
}
