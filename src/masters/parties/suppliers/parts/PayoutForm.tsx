/*
 * Edits how a supplier is paid and saves it in two steps. The functions from payoutDraft make the
 * draft from the record, find its faults and pick what is to be sent; the form holds the draft and
 * keeps the order of sending. save books the plain fields first and the account number after them,
 * if there is one to send. Each step that succeeds is told to onSaved at once, so the caller has
 * the first even when the second fails. The form closes by itself only when both are through.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/compact/Btn'
import { savePayoutAccount } from '#/documents/client'
import { Chip } from '#/ui/doc/Chip'
import { Field } from '#/ui/form/Field'
import { useBooking } from '#/ui/page/useBooking'
import { savePayoutFields, type SupplierRecord } from '../client'
import {
  numberToSend,
  type PayoutDraft,
  payoutDraft,
  payoutFaults,
  payoutFields,
} from '../rules/payoutDraft'

interface PayoutFormProps {
  serverId: string
  record: SupplierRecord
  online: boolean
  /**
   * Called with true on every change and never with false, so the caller has to clear it when the
   * form closes.
   */
  onTyped: (isTyped: boolean) => void
  /** What is saved by now. */
  onSaved: (fields: Partial<SupplierRecord>) => void
  /**
   * Called after a full save and by Cancel alike.
   */
  onClose: () => void
}

/** How a supplier is paid, to be typed. The account's number is sent by itself, after the rest. */
export function PayoutForm(props: PayoutFormProps) {
  const { serverId, record, online, onTyped, onSaved, onClose } = props
  // Made from the record once, when the form opens. onSaved may change `record` while the form is
  // still up, and that must not overwrite what is being typed.
  const [draft, setDraft] = useState(() => payoutDraft(record))
  const doing = tr('change suppliers')
  // Two bookings under two names, each with its own busy and problem, so that a number that failed
  // can be told from fields that failed. Either one being busy holds both buttons.
  const fields = useBooking({ form: `payout of ${serverId}`, doing })
  const account = useBooking({ form: `account of ${serverId}`, doing })
  const busy = fields.busy || account.busy
  // A problem with the fields goes first. The words "Saved, but" are true for the account because
  // it is booked only after the fields were saved.
  const problem =
    fields.problem ||
    (account.problem && trf('Saved, but the account number was not: {0}', account.problem))
  // Worked out again on each render, so Save opens up as soon as the last fault is gone.
  const faults = payoutFaults(draft)
  const isWrong = Object.values(faults).some(Boolean)
  const { payoutAccountLast4: last4 } = record

  // Merges into the latest draft and not into the one last drawn, so two quick changes both stay.
  const change = (changes: Partial<PayoutDraft>) => {
    setDraft((before) => ({ ...before, ...changes }))
    onTyped(true)
  }

  async function save(): Promise<void> {
    const typed = payoutFields(draft)
    const number = numberToSend(draft)
    const saved = await fields.book((keyed) => savePayoutFields(serverId, typed, keyed), {
      replaces: true,
    })
    // Nothing was saved: onSaved hears nothing, the number is not sent, and the form stays open
    // with its problem.
    if (!saved) return
    onSaved(typed)
    // Only undefined means that the account is left alone. The check is not for truth, so an empty
    // or null value would still be sent.
    if (number !== undefined) {
      const kept = await account.book(() => savePayoutAccount(serverId, number))
      // The fields are saved and told by now, but the number is not. The form stays open with the
      // draft as it was, and pressing Save again goes through both steps.
      if (!kept) return
      // What the server answered is spread last and so wins over what was typed.
      onSaved({ ...typed, ...kept })
    }
    onClose()
  }

  return (
    <View>
      <Field
        label={tr('UPI ID')}
        placeholder={tr('name@bank')}
        autoCapitalize="none"
        autoCorrect={false}
        value={draft.upi}
        onChangeText={(upi) => change({ upi: upi.trim() })}
        error={faults.upi}
      />
      <Field
        label={tr('Bank')}
        maxLength={80}
        value={draft.bank}
        onChangeText={(bank) => change({ bank })}
      />
      <Field
        label={tr('Account holder')}
        maxLength={120}
        value={draft.holder}
        onChangeText={(holder) => change({ holder })}
      />
      {draft.removesNumber ? (
        <Words>{tr('The saved number will be removed when you save.')}</Words>
      ) : (
        <Field
          label={tr('Account number')}
          keyboardType="number-pad"
          maxLength={18}
          placeholder={
            last4 ? trf('Saved: A/c ••••{0}. Type a new number to replace it.', last4) : undefined
          }
          value={draft.number}
          onChangeText={(number) => change({ number: number.replace(/\D/g, '') })}
          error={faults.number}
        />
      )}
      {last4 && draft.number === '' ? (
        <View style={styles.chip}>
          <Chip
            label={
              draft.removesNumber ? tr('Keep the saved number') : tr('Remove the saved number')
            }
            onPress={() => change({ removesNumber: !draft.removesNumber })}
          />
        </View>
      ) : null}
      <Field
        label="IFSC"
        autoCapitalize="characters"
        maxLength={11}
        value={draft.ifsc}
        onChangeText={(ifsc) => change({ ifsc: ifsc.toUpperCase() })}
        error={faults.ifsc}
      />
      {!online && <Words>{tr('Payment details need a connection.')}</Words>}
      {problem !== '' && (
        <Words tone="danger" alert>
          {problem}
        </Words>
      )}
      <View style={styles.buttons}>
        <Btn
          label={tr('Save')}
          busy={busy}
          disabled={isWrong || !online}
          onPress={() => void save()}
          style={styles.button}
        />
        <Btn
          kind="ghost"
          label={tr('Cancel')}
          disabled={busy}
          onPress={onClose}
          style={styles.button}
        />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  chip: { flexDirection: 'row', marginVertical: 10 },
  buttons: { flexDirection: 'row', gap: 10, marginTop: 12 },
  button: { flex: 1 },
})
