/*
 * Draws one grant as a card: who it is for, its status in colour, its term, note and staff, and
 * the buttons that status allows. Pressing an action button changes nothing yet; it opens a
 * confirmation or the extension form further down the card. Either one reports back with the
 * changed grant through `changed`, which closes both and passes the grant up to the owner of the
 * list. The card itself remembers just which panel is open.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { useTheme } from '#/ui/theme/theme'
import {
  ACTION_LABEL,
  actionsFor,
  type CaLevel,
  canExtend,
  type GrantAction,
  statusLabel,
} from '#/settings/team/rules/grants'
import type { CaGrant } from '../client'
import { daysLine, kindLine, nameOf } from '../grantWords'
import { ConfirmAction } from './ConfirmAction'
import { Extend } from './Extend'
import { Say } from './Say'
import { Unread } from './Unread'

interface GrantCardProps {
  grant: CaGrant
  /**
   * Null while the levels are not known; it is handed on as it is, so `kindLine` and the
   * confirmation have to accept null.
   */
  levels: readonly CaLevel[] | null
  /**
   * Shown beside the Messages button, so zero stays hidden, and so does a count on a grant that is
   * not `approved`.
   */
  unread: number
  online: boolean
  onMessages: () => void
  onChanged: (grant: CaGrant) => void
}

/**
 * For an invite still waiting, `revoke` reads as cancelling it; the action itself stays `revoke`,
 * and just the words differ.
 */
export const actionLabel = (action: GrantAction, { status }: CaGrant): string =>
  action === 'revoke' && status === 'invited' ? tr('Cancel invite') : tr(ACTION_LABEL[action])

/** One professional's access, and what can be done about it. */
export function GrantCard({
  grant,
  levels,
  unread,
  online,
  onMessages,
  onChanged,
}: GrantCardProps) {
  const t = useTheme()
  // While an action waits here the button row is hidden, so no second action can be started and
  // the confirming button is not doubled by one of the same name.
  const [pending, setPending] = useState<GrantAction | null>(null)
  // Kept apart from `pending`: an open extension form hides just its own button, so an action can
  // still be picked and both panels may show together.
  const [isExtending, setExtending] = useState(false)
  const { status, note, staff } = grant
  // A status without an entry, such as `revoked`, falls back to `textTertiary` where the ink is
  // used.
  const inks: Readonly<Record<string, string>> = {
    approved: t.success,
    invited: t.warning,
    paused: t.warning,
  }
  const actions = actionsFor(status)
  // Both panels call this as `onDone`. It closes them first, so that a question asked about the
  // old status does not stay open over the new one.
  const changed = (next: CaGrant) => {
    setPending(null)
    setExtending(false)
    onChanged(next)
  }
  return (
    <Card style={{ marginBottom: 12 }}>
      <View style={styles.head}>
        <View style={styles.words}>
          <Say as="strong">{nameOf(grant)}</Say>
          <Say>{kindLine(grant, levels)}</Say>
        </View>
        <Say style={[styles.status, { color: inks[status] ?? t.textTertiary }]}>
          {tr(statusLabel(status))}
        </Say>
      </View>
      <Say as="dim">{daysLine(grant)}</Say>
      {note ? <Say>{trf('Note: {0}', note)}</Say> : null}
      {staff?.length ? (
        <Say>
          {trf(
            'People at the firm who can open your books: {0}',
            staff.map(({ name, seatRole }) => `${name} (${seatRole})`).join(', '),
          )}
        </Say>
      ) : null}
      {status === 'approved' && (
        <View style={styles.messages}>
          <Btn kind="ghost" label={tr('Messages')} onPress={onMessages} style={styles.button} />
          {unread > 0 && <Unread count={unread} />}
        </View>
      )}
      {!pending && (
        <View style={styles.buttons}>
          {actions.map((action) => (
            <Btn
              key={action}
              kind={action === 'revoke' ? 'danger' : action === 'approve' ? 'primary' : 'ghost'}
              label={actionLabel(action, grant)}
              disabled={!online}
              onPress={() => setPending(action)}
              style={styles.button}
            />
          ))}
          {canExtend(status) && !isExtending && (
            <Btn
              kind="ghost"
              label={tr(ACTION_LABEL.extend)}
              disabled={!online}
              onPress={() => setExtending(true)}
              style={styles.button}
            />
          )}
        </View>
      )}
      {!online && actions.length > 0 && (
        <Say as="dim">{tr("Reconnect to change this CA's access.")}</Say>
      )}
      {pending && (
        <ConfirmAction
          grant={grant}
          action={pending}
          levels={levels}
          online={online}
          onDone={changed}
          onClose={() => setPending(null)}
        />
      )}
      {isExtending && (
        <Extend
          grant={grant}
          online={online}
          onDone={changed}
          onClose={() => setExtending(false)}
        />
      )}
    </Card>
  )
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', gap: 10 },
  words: { flex: 1 },
  status: { maxWidth: '45%', textAlign: 'right' },
  messages: { flexDirection: 'row', alignItems: 'center', gap: 10, marginTop: 10 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 10, marginTop: 10 },
  button: { flexGrow: 1 },
})
