/*
 * Adds the account to an authenticator app and turns two-step login on once a code from that app
 * is accepted. The parent supplies the enrolment, which is shown as a key to scan or type. The
 * recovery codes in the server's reply go straight to onCodes, which moves the parent on to its
 * saving view.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Field } from '#/ui/page/Field'
import { type TwoStepEnrolment, twoStepEnable } from '#/auth/client'
import { AuthenticatorKey } from '#/auth/parts/AuthenticatorKey'
import { useCall } from '#/auth/parts/useCall'
import { tidyCode } from '#/auth/rules/tidyCode'
import { changeFailed } from './changeFailed'

interface TwoStepSetupProps {
  enrolment: TwoStepEnrolment
  onCodes: (codes: readonly string[]) => void
  onCancel: () => void
}

export function TwoStepSetup({ enrolment, onCodes, onCancel }: TwoStepSetupProps) {
  const { busy, run } = useCall(changeFailed)
  const [code, setCode] = useState('')
  // A refused code throws inside run before onCodes is called, so the same enrolment stays on
  // screen for another try.
  const turnOn = () => run(async () => onCodes((await twoStepEnable(tidyCode(code))).recoveryCodes))
  // The button opens at exactly 6 characters: "12345" keeps it disabled.
  return (
    <>
      <Body strong>{tr('Add Orvanta to your authenticator app')}</Body>
      <Body>
        {tr(
          'Google Authenticator, Microsoft Authenticator or any TOTP app. Open it from here, or scan this code from another phone.',
        )}
      </Body>
      <AuthenticatorKey enrolment={enrolment} size={180} typeIt={tr('Or type this key:')} />
      <Field
        label={tr('6-digit code from the app')}
        value={code}
        onChangeText={setCode}
        keyboardType="number-pad"
        autoComplete="one-time-code"
        maxLength={6}
      />
      <Btn
        label={tr('Turn on two-step login')}
        onPress={() => void turnOn()}
        disabled={code.length !== 6}
        busy={busy}
      />
      <Btn ghost label={tr('Cancel')} onPress={onCancel} />
    </>
  )
}
