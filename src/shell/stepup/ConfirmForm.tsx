/*
 * Asks for what one ConfirmRequest needs, a reason, a PIN or both, and turns it into a
 * ConfirmAnswer. Pressing Confirm checks the reason first, then the shape of the PIN, and only
 * then has the PIN proved, by the server or by the app lock on this device. A step that fails puts
 * its text in the fault line and ends there, so onAnswer gets a real answer only after each needed
 * check has passed. Cancel hands over null instead.
 */
import { useContext, useState } from 'react'
import { StyleSheet, Text } from 'react-native'
import { stepUpWithPin } from '#/auth/client'
import { tr } from '#/i18n/tr'
import type { ConfirmAnswer, ConfirmRequest } from '#/net/confirm'
import { Btn } from '#/ui/page/Btn'
import { Field } from '#/ui/page/Field'
import { fonts, useTheme } from '#/ui/theme/theme'
import { AppLockContext } from '../lock/useAppLock'
import { whyPinRefused } from '../lock/whyPinRefused'

/**
 * Four to six digits and nothing else: '1234' passes, '123' does not. The field drops other
 * characters and cuts at six, so what fails here is a PIN that is too short or empty.
 */
const PIN = /^\d{4,6}$/

/**
 * A lead that the request brings along wins over the standard sentences. An empty one counts as
 * none.
 */
function leadOf({ lead, needPin, needReason }: ConfirmRequest): string {
  if (lead) return lead
  if (needPin && needReason) {
    return tr(
      'This bill is finished. Your shop asks for your PIN and a reason before it is changed. Both are saved in its history.',
    )
  }
  // Not both are needed from here on. A request that needs neither also ends at the sentence about
  // the reason.
  return needPin
    ? tr('This bill is finished. Your shop asks for your PIN before it is changed.')
    : tr("The reason is saved in the bill's history, and printed on a cancelled copy.")
}

interface ConfirmFormProps {
  request: ConfirmRequest
  /**
   * Null means that the person cancelled; an answer without any fields is still a yes.
   */
  onAnswer: (answer: ConfirmAnswer | null) => void
}

/** One request's form; another request gets another one, so that no late answer reaches it. */
export function ConfirmForm({ request, onAnswer }: ConfirmFormProps) {
  const t = useTheme()
  const { needPin, needReason, isHere } = request
  // Can be empty where no app lock is provided, so proofOfPin looks before it uses it.
  const lock = useContext(AppLockContext)
  const [reason, setReason] = useState('')
  const [pin, setPin] = useState('')
  const [busy, setBusy] = useState(false)
  const [fault, setFault] = useState<string | null>(null)

  // Resolves to null when the PIN was refused or could not be checked, with the fault already on
  // the screen. An empty object is a success: the app lock accepted the PIN and there is no token
  // to pass on. The caller must therefore test for null and not for missing fields.
  async function proofOfPin(): Promise<ConfirmAnswer | null> {
    setBusy(true)
    try {
      // A change that is not made here needs a token from the server; one that is made here is
      // proved by the app lock alone.
      if (!isHere) return { stepUpToken: (await stepUpWithPin(pin)).stepUpToken }
      const why = lock ? await whyPinRefused(lock, pin) : tr('That did not work. Try again.')
      // Null is the good case: there is no reason for a refusal.
      if (why === null) return {}
      // Thrown so that a refusal here takes the same way as a failed call to the server: message
      // shown, PIN emptied.
      throw new Error(why)
    } catch (error) {
      setFault(error instanceof Error ? error.message : tr('That did not work. Try again.'))
      // The refused PIN has to be typed again in full; the reason stays as it was written.
      setPin('')
      return null
    } finally {
      // Runs after each of the returns above too, so the button does not stay busy after a
      // refusal.
      setBusy(false)
    }
  }

  async function confirm(): Promise<void> {
    // A reason of blanks alone becomes empty and is refused below.
    const given = reason.trim()
    if (needReason && !given) {
      setFault(tr('Write a reason first.'))
      return
    }
    // Stays an empty object when no PIN is needed, which adds nothing to the answer.
    let proof: ConfirmAnswer | null = {}
    if (needPin) {
      if (!PIN.test(pin)) {
        setFault(tr('Enter your 4 to 6 digit PIN.'))
        return
      }
      // Comes last because it is the only check that has to wait; a missing reason or a short PIN
      // is told without it.
      proof = await proofOfPin()
      if (!proof) return
    }
    // Spreading false adds no field, so reason is absent when it was not asked for. With ' wrong
    // rate ' typed and a token T from the server the answer is { reason: 'wrong rate',
    // stepUpToken: T }. If the person cancelled while the PIN was being checked, ConfirmChange
    // drops this late answer, because its request is no longer the current one.
    onAnswer({ ...(needReason && { reason: given }), ...proof })
  }

  return (
    <>
      <Text style={[styles.lead, { color: t.textSecondary }]}>{leadOf(request)}</Text>
      {needReason && (
        <Field
          label={tr('Reason')}
          placeholder={tr('For example: wrong rate typed')}
          value={reason}
          onChangeText={setReason}
          maxLength={240}
        />
      )}
      {needPin && (
        <Field
          label={tr('Your app-lock PIN')}
          value={pin}
          onChangeText={(typed) => setPin(typed.replace(/\D/g, '').slice(0, 6))}
          keyboardType="number-pad"
          autoComplete="off"
          secureTextEntry
          maxLength={6}
        />
      )}
      {fault ? (
        <Text role="alert" style={[styles.fault, { color: t.danger }]}>
          {fault}
        </Text>
      ) : null}
      <Btn label={tr('Confirm')} onPress={() => void confirm()} busy={busy} />
      <Btn ghost label={tr('Cancel')} onPress={() => onAnswer(null)} />
    </>
  )
}

/**
 * Colours are missing here on purpose of the theme: they are known only while drawing and are
 * added there.
 */
const styles = StyleSheet.create({
  lead: { fontFamily: fonts.medium, fontSize: 12.5, lineHeight: 18 },
  fault: { fontFamily: fonts.medium, fontSize: 12, marginTop: 8 },
})
