import { useState } from 'react'
import { tr } from '#/i18n/tr'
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

const OTP_DIGITS = 6

interface FilingStepProps {
  filing: PortalFiling | null
  form: GstReturn
  period: string
  busy: boolean
  onRun: (step: () => Promise<PortalFiling>) => void
}

/** The one thing that can be done with a filing now. */
export function FilingStep({ filing, form, period, busy, onRun }: FilingStepProps) {
  const [name, setName] = useState('')
  const [otp, setOtp] = useState('')
  const is3b = form === 'GSTR3B'
  const control = controlOf(filing)
  const username = name || (filing?.portalUsername ?? '')

  /** A code is good for one step. */
  const runWithOtp = (step: () => Promise<PortalFiling>) =>
    onRun(async () => {
      const next = await step()
      setOtp('')
      return next
    })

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
            onPress={() => onRun(() => filingOtp(period, username.trim(), form))}
          />
        </>
      )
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
              runWithOtp(() =>
                control === 'verify'
                  ? filingVerify(period, otp, form)
                  : filingFile(period, otp, form),
              )
            }
          />
        </>
      )
    case 'save':
      return (
        <Btn
          label={is3b ? tr('Upload GSTR-3B') : tr('Upload sales')}
          busy={busy}
          onPress={() => onRun(() => filingSave(period, form))}
        />
      )
    case 'submit':
      return (
        <Btn
          label={is3b ? tr('Submit and set off tax') : tr('Check upload')}
          busy={busy}
          onPress={() => onRun(() => filingSubmit(period, form))}
        />
      )
    case 'evc':
      return (
        <Btn
          label={tr('Send filing OTP')}
          busy={busy}
          onPress={() => onRun(() => filingEvc(period, form))}
        />
      )
  }
}
