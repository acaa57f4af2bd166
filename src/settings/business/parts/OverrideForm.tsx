/*
 * Puts two warnings, the caller's words and then the line that redLine builds for the rule's code,
 * above a box for the reason and two buttons. The form keeps no state: the reason comes in as a
 * prop and goes back through onReason. Saving waits until overrideReasonOk accepts the reason.
 */
import { StyleSheet, View } from 'react-native'
import { type RuleCode } from '#/billing/ruleOverrides'
import {
  MAX_OVERRIDE_REASON,
  MIN_OVERRIDE_REASON,
  overrideReasonOk,
  redLine,
} from '#/billing/ruleRefusal'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/page/Btn'
import { Field } from '#/ui/page/Field'
import { DangerText } from './DangerText'

interface OverrideFormProps {
  code: RuleCode
  /** What stands in the way, before the rule itself. */
  words: string
  reason: string
  /**
   * The caller must hand the new text back as `reason`, or the box would not keep what is typed.
   */
  onReason: (reason: string) => void
  busy: boolean
  /**
   * Blocks saving alone: the reason can still be typed and the form can still be left.
   */
  disabled?: boolean
  onSave: () => void
  onCancel: () => void
}

/** Asks for the reason with which a rule is set aside. */
export function OverrideForm(form: OverrideFormProps) {
  const { code, words, reason, onReason, busy, disabled = false, onSave, onCancel } = form
  return (
    <View>
      <DangerText>{words}</DangerText>
      <DangerText>{redLine(code, tr, trf)}</DangerText>
      <Field
        aria-label={tr('Reason')}
        placeholder={trf(
          'Why you are doing this anyway (at least {0} letters)',
          MIN_OVERRIDE_REASON,
        )}
        maxLength={MAX_OVERRIDE_REASON}
        multiline
        editable={!busy}
        value={reason}
        onChangeText={onReason}
      />
      <View style={styles.buttons}>
        <Btn
          small
          danger
          label={tr('Save anyway - I am responsible')}
          busy={busy}
          disabled={disabled || !overrideReasonOk(reason)}
          onPress={onSave}
        />
        <Btn small ghost label={tr('Do not save')} disabled={busy} onPress={onCancel} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 12 },
})
