/*
 * Takes a whole percentage from 0 to 50 and books it for a whole group, then tells how many
 * customers it reached and starts a sync. The typed text stays a string until it is sent, so an
 * empty field is not mistaken for 0, which clears the discount.
 */
import { useState } from 'react'
import { wholeTyped } from '#/billing/typedFields'
import { tr, trf } from '#/i18n/tr'
import { syncNow } from '#/store/sync/syncNow'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Field } from '#/ui/compact/Field'
import { Foot } from '#/ui/compact/Foot'
import { Note } from '#/ui/compact/Note'
import { useBooking } from '#/ui/page/useBooking'
import { setGroupMrpDiscount } from '../client'

/**
 * The same limit is written out in the field's placeholder, so the two have to change together.
 */
const MOST_PCT = 50

/** Sets one discount on the MRP of medicines for everybody who is in the group by now. */
export function GroupMrpDiscount({ groupId }: { groupId: string }) {
  const [pct, setPct] = useState('')
  const [done, setDone] = useState('')
  const { busy, problem, book } = useBooking({
    form: `MRP discount of group ${groupId}`,
    doing: tr('change this group'),
  })
  // An empty field passes here, so no warning shows before anything is typed.
  const isWhole = /^\d*$/.test(pct)
  // Empty text is turned down here, as Number('') would be 0 and clear everybody's discount. 50
  // passes, 51 does not.
  const isValid = pct !== '' && isWhole && Number(pct) <= MOST_PCT
  const apply = async () => {
    // The note shows the success text before a problem, so an old success left standing would hide
    // a new refusal.
    setDone('')
    const set = await book((keyed) => setGroupMrpDiscount(groupId, Number(pct), keyed), {
      replaces: true,
    })
    if (!set) return
    setDone(
      Number(pct) === 0
        ? trf('Discount on MRP cleared for {0} customers.', set.customers)
        : trf('{0}% off MRP set for {1} customers.', pct, set.customers),
    )
    void syncNow()
  }
  return (
    <Card style={{ marginBottom: 14 }}>
      <Field
        label={tr('Discount on MRP for everyone in this group (%)')}
        placeholder="0 – 50"
        keyboardType="number-pad"
        value={pct}
        onChangeText={(text) => setPct(wholeTyped(text).replace(/^(\d\d)\d+$/, '$1'))}
      />
      {!isWhole && <Note tone="danger">{tr('Type a whole number, like 26.')}</Note>}
      <Btn
        kind="ghost"
        label={tr('Apply to the group')}
        busy={busy}
        disabled={!isValid}
        onPress={() => void apply()}
      />
      <Foot>
        {tr(
          'Put 0 to clear it. Schedule H / H1 / X medicines never take it. A customer can still be changed on their own page.',
        )}
      </Foot>
      <Foot>{tr("Bills take it off. The counter sells at the items' own prices.")}</Foot>
      {done || problem ? <Note whole>{done || problem}</Note> : null}
    </Card>
  )
}
