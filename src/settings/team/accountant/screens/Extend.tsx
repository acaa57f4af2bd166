/*
 * Lets the user choose how much longer an access runs, previews the new end and sends the
 * extension. The access level decides the form: some levels are extended by a fixed window and
 * show no choice, the others offer the period chips. The request goes through useBooking, and the
 * grant that comes back is handed to onDone.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Chips } from '#/ui/compact/Chips'
import { useBooking } from '#/ui/page/useBooking'
import { extendedEnd, extendsByWindowOnly } from '#/settings/team/rules/grants'
import { type CaGrant, manageCaGrant } from '../client'
import { dayText, nameOf, periodChips } from '../grantWords'
import { Say } from './Say'

interface ExtendProps {
  grant: CaGrant
  online: boolean
  onDone: (grant: CaGrant) => void
  onClose: () => void
}

/** Lets an access run on. Pressed again after a lost answer, it runs on once. */
export function Extend({ grant, online, onDone, onClose }: ExtendProps) {
  const { id, accessLevel, expiryAt } = grant
  // Kept as a number while the chips use text: choosing '6' stores 6, which goes back to the chips
  // as '6'.
  const [months, setMonths] = useState(3)
  const { busy, problem, book } = useBooking<CaGrant>({
    form: `extend access ${id}`,
    doing: tr('change this access'),
    tell: (changed) => dayText(changed.expiryAt),
    onFound: onDone,
  })
  const byWindow = extendsByWindowOnly(accessLevel)
  // Only a preview for the screen. The request carries the months and not this date, so the end
  // that counts is the one in the returned grant.
  const { at, capped } = extendedEnd(accessLevel, expiryAt, months)
  const extend = async () => {
    // With a fixed window no months are sent, since the 3 in the state was never chosen by the
    // user.
    const sent = byWindow ? {} : { months }
    const changed = await book((keyed) => manageCaGrant(id, 'extend', sent, keyed))
    if (changed) onDone(changed)
  }
  return (
    <View style={styles.box}>
      <Say as="strong">
        {expiryAt
          ? trf('Access for {0} ends {1}.', nameOf(grant), dayText(expiryAt))
          : trf('Access for {0} has no end date.', nameOf(grant))}
      </Say>
      {byWindow ? (
        <Say>{tr('Temporary audit access is extended 30 days at a time.')}</Say>
      ) : (
        <Chips
          label={tr('Extend access')}
          items={periodChips()}
          value={String(months)}
          onChange={(key) => {
            // Ignored during a request, so the period on screen stays the one that was sent.
            if (!busy) setMonths(Number(key))
          }}
          style={{ marginTop: 10 }}
        />
      )}
      <Say>{trf('New end date: {0}', dayText(at))}</Say>
      {capped && <Say>{tr('Access can run at most one year from today.')}</Say>}
      <View style={styles.buttons}>
        <Btn
          kind="ghost"
          label={tr('Not now')}
          disabled={busy}
          onPress={onClose}
          style={styles.button}
        />
        <Btn
          label={tr('Extend')}
          disabled={!online}
          busy={busy}
          onPress={() => void extend()}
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
