/*
 * Shows one group with its members, read from the server, and holds the actions that change it:
 * rename, delete, add customers, take one out and, for a pharmacy, a discount on the MRP. Only one
 * of the add and rename panels is open at a time. Changes to the members end in a reload of the
 * list here, while a rename is handed up through onChanged and a deletion through onClose.
 * Deleting and removing are both asked about first and are booked apart, so each has its own busy
 * state and problem.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { useBackGuard } from '#/shell/backGuards'
import { useTrade } from '#/trade/useTrade'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Label } from '#/ui/compact/Label'
import { Note } from '#/ui/compact/Note'
import { Screen } from '#/ui/compact/Screen'
import { ScreenState } from '#/ui/compact/ScreenState'
import { useBooking } from '#/ui/page/useBooking'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import {
  type ContactGroup,
  deleteGroup,
  type GroupMember,
  groupMembers,
  removeMember,
} from '../client'
import { AddMembers } from './AddMembers'
import { GroupForm } from './GroupForm'
import { GroupMrpDiscount } from './GroupMrpDiscount'
import { MemberRow } from './MemberRow'

interface GroupDetailProps {
  group: ContactGroup
  /**
   * For the header's back button. Unlike onClose, it does not mean that the group has gone.
   */
  onBack: () => void
  /**
   * Called once the group has been deleted, so the owner must stop showing it.
   */
  onClose: () => void
  /**
   * Gets the whole group with its new texts, ready to take the old one's place in the owner's
   * list.
   */
  onChanged: (group: ContactGroup) => void
}

export function GroupDetail({ group, onBack, onClose, onChanged }: GroupDetailProps) {
  const { id, name, description } = group
  const load = useLoadOnline(async () => (await groupMembers(id)).items, [id])
  const { online, data: members, error, reload } = load
  // One value for both panels, so opening one closes the other. Null means that neither is open.
  const [panel, setPanel] = useState<'add' | 'rename' | null>(null)
  const deleting = useBooking({ form: `delete group ${id}`, doing: tr('delete groups') })
  // Kept apart from the deletion, so taking a member out does not make the Delete button look
  // busy.
  const removing = useBooking({ form: `members of group ${id}`, doing: tr('change groups') })
  const isPharmacy = useTrade() === 'pharmacy'
  const closePanel = () => setPanel(null)
  // While a panel is open, going back closes the panel and leaves the group on the screen.
  useBackGuard(panel !== null, closePanel)

  // Makes the handler for a button: a press on the button of the open panel closes it, a press on
  // the other one switches over.
  const toggle = (next: 'add' | 'rename') => () => setPanel(panel === next ? null : next)
  // The group is left only when the deletion went through. After a refusal it stays open with the
  // problem under the buttons.
  const remove = async () => {
    if (await deleting.book((keyed) => deleteGroup(id, keyed))) onClose()
  }
  // The member's id is given as the step, and removing.running is compared with it below. So only
  // the row being removed looks busy, while the buttons of all rows are disabled.
  const takeOut = async (member: GroupMember) => {
    const isOut = await removing.book((keyed) => removeMember(id, member.id, keyed), {
      step: member.id,
    })
    if (isOut) await reload()
  }
  const askDelete = () =>
    alert(tr('Delete this group?'), trf('{0} goes. The customers in it are not touched.', name), [
      { text: tr('Keep it'), style: 'cancel' },
      {
        text: tr('Delete'),
        style: 'destructive',
        onPress: () => void remove(),
      },
    ])
  const askRemove = (member: GroupMember) =>
    alert(
      tr('Remove from group?'),
      trf('{0} stays a customer — only their place in {1} goes.', member.displayName, name),
      [
        { text: tr('Keep'), style: 'cancel' },
        {
          text: tr('Remove'),
          style: 'destructive',
          onPress: () => void takeOut(member),
        },
      ],
    )
  // Both bookings share one note. If both have a problem, the one from deleting is shown.
  const problem = deleting.problem || removing.problem
  return (
    <Screen title={name} sub={description ?? undefined} onBack={onBack} online={online}>
      {!online && (
        <Note>
          {tr('Group members are read from the server each time, so this needs a connection.')}
        </Note>
      )}
      {online && (
        <>
          <View style={styles.buttons}>
            <Btn
              kind={panel === 'add' ? 'primary' : 'ghost'}
              label={tr('+ Add customers')}
              onPress={toggle('add')}
            />
            <Btn
              kind={panel === 'rename' ? 'primary' : 'ghost'}
              label={tr('Rename')}
              onPress={toggle('rename')}
            />
            <Btn kind="danger" label={tr('Delete')} busy={deleting.busy} onPress={askDelete} />
          </View>
          {problem ? <Note tone="danger">{problem}</Note> : null}
        </>
      )}
      {isPharmacy && <GroupMrpDiscount groupId={id} />}
      {panel === 'rename' && (
        <GroupForm
          group={group}
          onLeave={closePanel}
          onDone={(renamed) => {
            // The server's answer is laid over the group already held, so a field the answer
            // leaves out, such as a member count, keeps its old value.
            onChanged({ ...group, ...renamed })
            closePanel()
          }}
        />
      )}
      {panel === 'add' && members && (
        <AddMembers
          groupId={id}
          already={new Set(members.map((member) => member.id))}
          onDone={() => {
            closePanel()
            // The new members are not added by hand: the list is read again, which also renews the
            // set of ids that AddMembers leaves out.
            void reload()
          }}
        />
      )}
      {online && (
        <>
          <Label>{tr('MEMBERS')}</Label>
          <ScreenState
            loading={!members && !error}
            error={members ? undefined : error}
            onRetry={() => void reload()}
            skeletonRows={4}
            isEmpty={members?.length === 0}
            empty={{
              of: 'people',
              title: tr('Nobody in this group yet'),
              body: tr('Add customers from your list.'),
              actionLabel: tr('Add customers'),
              // Opens the panel outright and does not toggle it, so a press here while it is
              // already open does not close it.
              onAction: () => setPanel('add'),
            }}
          >
            <Card flush>
              {members?.map((member, at) => (
                <MemberRow
                  key={member.id}
                  member={member}
                  isFirst={at === 0}
                  busy={removing.running === member.id}
                  disabled={removing.busy}
                  onRemove={askRemove}
                />
              ))}
            </Card>
          </ScreenState>
        </>
      )}
    </Screen>
  )
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 10, marginBottom: 14 },
})
