/*
 * Lets the user pay back an amount other than the suggested one. The typed rupees become paise,
 * and comparing them with the suggestion decides whether the form stays plain or turns into a
 * warning that demands a reason. The result goes to the caller through onPayBack; nothing is sent
 * from here.
 */
import { useState } from 'react'
import { rupeesToPaise } from '#/billing/units'
import {
  MAX_OVERRIDE_REASON,
  MIN_OVERRIDE_REASON,
  overrideReasonOk,
  redLine,
} from '#/billing/ruleRefusal'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Field } from '#/ui/compact/Field'
import { Foot } from '#/ui/compact/Foot'
import { Note } from '#/ui/compact/Note'
import { paysBackLess } from '../rules/lossMonth'
import type { PaidBack } from './usePayBack'

interface PayBackFormProps {
  suggestedPaise: number
  busy: boolean
  onPayBack: (paid: PaidBack) => void
}

/** For another amount than the one that was worked out. Less than that needs a reason. */
export function PayBackForm({ suggestedPaise, busy, onPayBack }: PayBackFormProps) {
  const [typed, setTyped] = useState('')
  const [reason, setReason] = useState('')
  // Null means there is no amount yet. A blank field is caught before the conversion, so it cannot
  // be taken for an amount of zero. Typing 5000.50 gives 500050 paise.
  const amountPaise = typed.trim() === '' ? null : rupeesToPaise(typed)
  // Switches the warning, the reason field, the button's look and the check on the reason
  // together. Against a suggestion of 50000 paise, 400 rupees is 40000 paise and counts as less.
  const isLess = paysBackLess(suggestedPaise, amountPaise)
  const given = reason.trim()
  return (
    <>
      <Field
        label={tr('Amount to pay back (rupees)')}
        value={typed}
        onChangeText={setTyped}
        inputMode="decimal"
      />
      {amountPaise === null && <Foot>{tr('Type the amount like 5000 or 5000.50.')}</Foot>}
      {isLess && (
        <>
          <Note tone="danger">{redLine('ITC_LOSS_REVERSAL_SKIPPED', tr, trf)}</Note>
          <Field
            label={trf('Why you are doing this anyway (at least {0} letters)', MIN_OVERRIDE_REASON)}
            value={reason}
            onChangeText={setReason}
            maxLength={MAX_OVERRIDE_REASON}
            multiline
          />
        </>
      )}
      <Btn
        kind={isLess ? 'danger' : 'primary'}
        label={isLess ? tr('Save anyway - I am responsible') : tr('Confirm this amount')}
        busy={busy}
        disabled={amountPaise === null || (isLess && !overrideReasonOk(reason))}
        onPress={() => {
          // The null check is repeated because the disabled prop tells TypeScript nothing about
          // the type in here. An empty reason spreads to nothing, so the key is left out instead
          // of being sent as an empty string.
          if (amountPaise !== null) onPayBack({ amountPaise, ...(given && { reason: given }) })
        }}
      />
    </>
  )
}
