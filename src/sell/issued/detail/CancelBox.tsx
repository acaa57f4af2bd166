/*
 * Asks for a reason and cancels a bill, in up to two steps. The reasons, the busy state, the
 * problem and the offer all live in the CancelBill object: the two boxes only show it and call its
 * functions. Once an offer is set, a second box appears below the first, with a reason of its own
 * for cancelling all the same.
 */
import { StyleSheet, Text } from 'react-native'
import { MIN_OVERRIDE_REASON, overrideReasonOk } from '#/billing/ruleRefusal'
import { tr, trf, trk } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Field } from '#/ui/compact/Field'
import { Label } from '#/ui/compact/Label'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { fonts, useTheme } from '#/ui/theme/theme'
import { Words } from '#/ui/Words'
import type { CancelBill } from './useCancelBill'

/**
 * Kept as translation keys and put through tr when shown. A tap stores the translated text, so the
 * reason is in the language the application had at that moment.
 */
const CANCEL_REASONS = [
  trk('Wrong item'),
  trk('Wrong customer'),
  trk('Wrong price'),
  trk('Duplicate bill'),
  trk('Order cancelled'),
]
/**
 * In characters, and the same for both reason fields.
 */
const REASON_MAX = 300

/** Takes a bill back, for a reason. */
export function CancelBox({ cancel }: { cancel: CancelBill }) {
  // A chip overwrites whatever was typed, and is lit by comparing text: changing one letter
  // afterwards puts it out, and typing the very same words lights it.
  return (
    <>
      <Label>{tr('Cancel this bill')}</Label>
      <Card style={styles.card}>
        <Field
          label={tr('Reason')}
          value={cancel.reason}
          onChangeText={cancel.setReason}
          maxLength={REASON_MAX}
        />
        <Chips>
          {CANCEL_REASONS.map((reason) => (
            <Chip
              key={reason}
              label={tr(reason)}
              active={cancel.reason === tr(reason)}
              onPress={() => cancel.setReason(tr(reason))}
            />
          ))}
        </Chips>
        <Btn
          kind="danger"
          label={tr('Cancel bill')}
          busy={cancel.isBusy}
          onPress={cancel.cancelBill}
          style={styles.button}
        />
        {cancel.problem !== '' && (
          <Words tone="danger" alert>
            {cancel.problem}
          </Words>
        )}
      </Card>
      {cancel.offer && <OverrideBox cancel={cancel} canOverride={cancel.offer.canOverride} />}
    </>
  )
}

/**
 * Without the right to override there is only the explanation, with no field or button. With it,
 * the button stays disabled until overrideReasonOk accepts the text typed here; the reason in the
 * first box does not count towards that.
 */
function OverrideBox({ cancel, canOverride }: { cancel: CancelBill; canOverride: boolean }) {
  const t = useTheme()
  return (
    <Card style={[styles.card, { borderColor: t.danger }]}>
      <Text aria-live="polite" style={[styles.text, { color: t.danger }]}>
        {canOverride
          ? tr('The customer already has this bill. Say why it is cancelled all the same.')
          : tr('The customer already has this bill. Only the owner can cancel it now.')}
      </Text>
      {canOverride && (
        <>
          <Field
            label={trf('Reason, at least {0} letters', MIN_OVERRIDE_REASON)}
            value={cancel.override}
            onChangeText={cancel.setOverride}
            maxLength={REASON_MAX}
          />
          <Btn
            kind="danger"
            label={tr('Cancel it anyway')}
            busy={cancel.isBusy}
            disabled={!overrideReasonOk(cancel.override)}
            onPress={cancel.cancelAnyway}
          />
        </>
      )}
    </Card>
  )
}

const styles = StyleSheet.create({
  card: { marginBottom: 14 },
  button: { marginTop: 14 },
  text: { fontFamily: fonts.medium, fontSize: 13.5, lineHeight: 19, marginBottom: 12 },
})
