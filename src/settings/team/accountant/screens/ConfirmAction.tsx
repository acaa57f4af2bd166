/*
 * Asks for confirmation of one action on a grant, takes a reason and sends the change. The
 * question is put together from the action, the grant's status and, for an approval, the access
 * level. Confirming runs manageCaGrant through useBooking, and the changed grant goes to onDone;
 * the parent then decides what becomes of this box. While a request runs, the reason and the way
 * out are locked.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Field } from '#/ui/compact/Field'
import {
  ACTION_LABEL,
  type CaLevel,
  type GrantAction,
  levelLabel,
  reasonRequired,
} from '#/settings/team/rules/grants'
import { useBooking } from '#/ui/page/useBooking'
import { type CaGrant, manageCaGrant } from '../client'
import { nameOf } from '../grantWords'
import { Say } from './Say'

interface ConfirmActionProps {
  grant: CaGrant
  action: GrantAction
  levels: readonly CaLevel[] | null
  online: boolean
  onDone: (grant: CaGrant) => void
  onClose: () => void
}

/**
 * Approval names the level only when the catalogue is loaded; without it the same question is
 * asked with the level left out.
 */
function questionOf(action: GrantAction, grant: CaGrant, levels: readonly CaLevel[] | null) {
  const name = nameOf(grant)
  if (action === 'approve') {
    return levels
      ? trf(
          'Approve {0}? They get access to your books at once ({1}), until you pause or remove them.',
          name,
          tr(levelLabel(grant.accessLevel, levels)).toLowerCase(),
        )
      : trf(
          'Approve {0}? They get access to your books at once, until you pause or remove them.',
          name,
        )
  }
  if (action === 'pause') {
    return trf('Pause {0}? They lose access at once and can see nothing until you resume.', name)
  }
  if (action === 'resume') {
    return trf('Resume {0}? They can see your books again, as before.', name)
  }
  // Reached by every action not handled above, so a new GrantAction needs its own branch or it
  // would ask about removal. An invitation not yet accepted is cancelled, any other grant is
  // removed.
  return grant.status === 'invited'
    ? trf('Cancel the invitation to {0}? They will not be able to accept it.', name)
    : trf(
        'Remove {0}? They lose access at once. To work with them again you must send a new invitation.',
        name,
      )
}

/** Asks before access is given or taken, and for the reason. */
export function ConfirmAction({
  grant,
  action,
  levels,
  online,
  onDone,
  onClose,
}: ConfirmActionProps) {
  const [reason, setReason] = useState('')
  // The form name joins action and grant id, so pausing and resuming the same grant count as
  // different forms. A result reported through onFound takes the same path as a direct answer.
  const { busy, problem, book } = useBooking<CaGrant>({
    form: `${action} ${grant.id}`,
    doing: tr('change this access'),
    onFound: onDone,
  })
  const needsReason = reasonRequired(action)
  const isCancelling = action === 'revoke' && grant.status === 'invited'
  const confirm = async () => {
    // The reason is sent trimmed, and as an empty string when an optional one is left blank. What
    // book hands in as keyed must be passed on to the request.
    const changed = await book((keyed) =>
      manageCaGrant(grant.id, action, { reason: reason.trim() }, keyed),
    )
    // Without a result the box stays open, with the typed reason and the problem still shown.
    if (changed) onDone(changed)
  }
  return (
    <View style={styles.box}>
      <Say as="strong">{questionOf(action, grant, levels)}</Say>
      <Field
        label={needsReason ? tr('Reason (required)') : tr('Reason (optional)')}
        value={reason}
        onChangeText={setReason}
        maxLength={240}
        editable={!busy}
      />
      <View style={styles.buttons}>
        <Btn
          kind="ghost"
          label={tr('Not now')}
          disabled={busy}
          onPress={onClose}
          style={styles.button}
        />
        <Btn
          kind={action === 'revoke' ? 'danger' : 'primary'}
          label={isCancelling ? tr('Cancel invite') : tr(ACTION_LABEL[action])}
          disabled={!online || (needsReason && !reason.trim())}
          busy={busy}
          onPress={() => void confirm()}
          style={styles.button}
        />
      </View>
      {problem ? <Say as="danger">{problem}</Say> : null}
    </View>
  )
}

const styles = StyleSheet.create({
  box: { marginTop: 12 },
  buttons: { flexDirection: 'row', gap: 10, marginTop: 10 },
  button: { flex: 1 },
})
