/*
 * Shows the one control that a filing is ready for: a user name, a code or a single button.
 * controlOf picks it from the session, and the same word goes to onRun as the name of the step,
 * along with the client call that carries it out. The parent stores the session that comes back,
 * and that brings up the next control. The typed name and code live here, across the steps, for as
 * long as the component stays mounted.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import type { Keyed } from '#/net/requestHeaders'
import { Btn } from '#/ui/compact/Btn'
import { Field } from '#/ui/compact/Field'
import type { GstReturn } from '#/tax/returns/client'
import {
  filingEvc,
  filingFile,
  filingOtp,
  filingSave,
  filingSubmit,
  filingVerify,
  type PortalFiling,
} from '../client'
import { controlOf } from '../rules/filingSteps'

/**
 * Both the cut in the code box and the check that enables its button use this, so they cannot
 * drift apart.
 */
const OTP_DIGITS = 6

/** Tells whether it was done. Each step has a key of its own. */
export type RunStep = (
  step: string,
  send: (keyed: Keyed) => Promise<PortalFiling>,
) => Promise<boolean>

interface FilingStepProps {
  /**
   * Null before the first step, when there is no stored user name to start from either.
   */
  filing: PortalFiling | null
  form: GstReturn
  period: string
  busy: boolean
  onRun: RunStep
}

/** The one thing that can be done with a filing now. */
export function FilingStep({ filing, form, period, busy, onRun }: FilingStepProps) {
  const [name, setName] = useState('')
  const [otp, setOtp] = useState('')
  const is3b = form === 'GSTR3B'
  const control = controlOf(filing)
  // What is typed wins; while nothing is typed, the name that the session knows is shown and sent.
  const username = name || (filing?.portalUsername ?? '')

  /** A code is good for one step. */
  const runWithOtp: RunStep = async (step, send) => {
    // A failed step keeps the code in the box for another press. Verify and file share this state,
    // so without the clearing the login code would still stand there when the filing code is asked
    // for.
    const isDone = await onRun(step, send)
    if (isDone) setOtp('')
    return isDone
  }

  switch (control) {
    case 'login':
      return (
        <>
          <Field
            label={tr('GST portal user name')}
            value={username}
            onChangeText={setName}
            autoCapitalize="none"
            autoCorrect={false}
            maxLength={60}
          />
          <Btn
            label={tr('Send OTP')}
            busy={busy}
            disabled={username.trim() === ''}
            onPress={() =>
              void onRun(control, (keyed) => filingOtp(period, username.trim(), form, keyed))
            }
          />
        </>
      )
    // Both steps take a code and differ in label and call. The box drops everything but digits
    // before it cuts to length: a pasted "123 - 456" becomes "123456", whereas cutting first would
    // leave "123".
    case 'verify':
    case 'file':
      return (
        <>
          <Field
            label="OTP"
            value={otp}
            onChangeText={(typed) => setOtp(typed.replace(/\D/g, '').slice(0, OTP_DIGITS))}
            inputMode="numeric"
            autoComplete="one-time-code"
          />
          <Btn
            label={
              control === 'verify' ? tr('Verify') : is3b ? tr('File GSTR-3B') : tr('File GSTR-1')
            }
            busy={busy}
            disabled={otp.length !== OTP_DIGITS}
            onPress={() =>
              void runWithOtp(control, (keyed) =>
                control === 'verify'
                  ? filingVerify(period, otp, form, keyed)
                  : filingFile(period, otp, form, keyed),
              )
            }
          />
        </>
      )
    // From here on the steps need nothing typed: period and form say which return is meant, so the
    // plain onRun will do.
    case 'save':
      return (
        <Btn
          label={is3b ? tr('Upload GSTR-3B') : tr('Upload sales')}
          busy={busy}
          onPress={() => void onRun(control, (keyed) => filingSave(period, form, keyed))}
        />
      )
    // One step under two names: for GSTR3B the press also sets off tax, for GSTR1 it has the
    // upload checked.
    case 'submit':
      return (
        <Btn
          label={is3b ? tr('Submit and set off tax') : tr('Check upload')}
          busy={busy}
          onPress={() => void onRun(control, (keyed) => filingSubmit(period, form, keyed))}
        />
      )
    // Asks for the second code, the one that the file step takes. It is not the code used to log
    // in.
    case 'evc':
      return (
        <Btn
          label={tr('Send filing OTP')}
          busy={busy}
          onPress={() => void onRun(control, (keyed) => filingEvc(period, form, keyed))}
        />
      )
  }
}
