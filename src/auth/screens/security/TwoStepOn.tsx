/*
 * Shows two-step login as turned on, and offers new recovery codes or turning it off. Either
 * choice sets confirming in the parent, which swaps the buttons for a form that asks for proof.
 * With a valid proof, new codes go up through onCodes, while turning off closes the form and
 * reloads the status through onOff.
 */
import { useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Field } from '#/ui/page/Field'
import { twoStepDisable, twoStepNewCodes, type TwoStepStatus } from '#/auth/client'
import { useCall } from '#/auth/parts/useCall'
import { tidyCode } from '#/auth/rules/tidyCode'
import { changeFailed } from './changeFailed'

/** What the person is proving to be themselves for. */
export type Confirming = 'newCodes' | 'turnOff' | null

/**
 * The parent owns confirming, so this component only reports the choice and draws what it is given
 * back.
 */
interface TwoStepOnProps {
  status: TwoStepStatus
  confirming: Confirming
  setConfirming: (next: Confirming) => void
  onCodes: (codes: readonly string[]) => void
  onOff: () => Promise<void>
}

export function TwoStepOn({ status, confirming, setConfirming, onCodes, onOff }: TwoStepOnProps) {
  // With requiredByBusiness the button for turning off is left out and a line gives the reason;
  // new codes can still be made.
  const { requiredByBusiness, recoveryCodesLeft } = status
  return (
    <>
      <Body strong>{tr('Two-step login is on')}</Body>
      <Body>{trf('Recovery codes left: {0}', recoveryCodesLeft)}</Body>
      {requiredByBusiness && <Body>{tr('Your shop requires it for owners and admins.')}</Body>}
      {confirming ? (
        <Proof
          turnOff={confirming === 'turnOff'}
          onCodes={onCodes}
          onOff={onOff}
          onCancel={() => setConfirming(null)}
        />
      ) : (
        <>
          <Btn ghost label={tr('New recovery codes')} onPress={() => setConfirming('newCodes')} />
          {!requiredByBusiness && (
            <Btn
              ghost
              danger
              label={tr('Turn off two-step login')}
              onPress={() => setConfirming('turnOff')}
            />
          )}
        </>
      )}
    </>
  )
}

/**
 * Takes the two callbacks' types from TwoStepOnProps, so they cannot drift apart from those of the
 * component that passes them on.
 */
interface ProofProps extends Pick<TwoStepOnProps, 'onCodes' | 'onOff'> {
  turnOff: boolean
  onCancel: () => void
}

/** A phone that was left unlocked must not be enough. */
function Proof({ turnOff, onCodes, onOff, onCancel }: ProofProps) {
  const { busy, run } = useCall(changeFailed)
  // The typed proof lives only as long as the form, so cancelling drops it and the next attempt
  // starts empty.
  const [code, setCode] = useState('')
  const [password, setPassword] = useState('')

  // The parent's onCodes runs inside run, after the reply. A failed call never reaches it, and the
  // form stays open with the code still typed.
  const makeCodes = () =>
    run(async () => onCodes((await twoStepNewCodes(tidyCode(code))).recoveryCodes))
  const disable = async () => {
    // One kind of proof is sent, and a password wins over a code. With both filled in, the code is
    // ignored; the password goes out exactly as typed, while a code is tidied first.
    const proof = password ? { password } : { code: tidyCode(code) }
    if (!(await run(() => twoStepDisable(proof)))) return
    // Closes the form before the reload, so it does not stay open over a status that is already
    // out of date.
    onCancel()
    await onOff()
  }

  // The password field appears only for turning off. When making new codes the password stays
  // empty, so the button then waits for the code alone.
  return (
    <>
      <Field
        label={tr('Code from the app, or a recovery code')}
        value={code}
        onChangeText={setCode}
        autoCapitalize="none"
        autoComplete="one-time-code"
        maxLength={20}
      />
      {turnOff && (
        <Field
          label={tr('…or your password')}
          value={password}
          onChangeText={setPassword}
          autoCapitalize="none"
          autoComplete="current-password"
          secureTextEntry
        />
      )}
      <Btn
        label={turnOff ? tr('Turn off two-step login') : tr('Make new codes')}
        danger={turnOff}
        onPress={() => void (turnOff ? disable() : makeCodes())}
        disabled={code === '' && password === ''}
        busy={busy}
      />
      <Btn ghost label={tr('Cancel')} onPress={onCancel} />
    </>
  )
}
