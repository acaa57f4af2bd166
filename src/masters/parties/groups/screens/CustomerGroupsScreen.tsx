/*
 * Lists the shop's customer groups and shows the chosen one beside or over the list. The list is
 * loaded from the server, and only the id of the open group is kept: the group itself is looked up
 * in the loaded list at each drawing. So a rename put into the list reaches the open group as
 * well, and a group missing from a reload closes by itself. Creating and closing load the list
 * again, while renaming changes it in place.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { is403 } from '#/net/refusals'
import { runBackGuards, runRecordGuards } from '#/shell/backGuards'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Note } from '#/ui/compact/Note'
import { Screen } from '#/ui/compact/Screen'
import { ScreenState } from '#/ui/compact/ScreenState'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { ListAndRecord } from '#/ui/panes/ListAndRecord'
import { type ContactGroup, listGroups } from '../client'
import { GroupDetail } from '../parts/GroupDetail'
import { GroupForm } from '../parts/GroupForm'
import { GroupRow } from '../parts/GroupRow'

/** Sets of customers, shared by every counter of the shop. */
export function CustomerGroupsScreen({ onBack }: { onBack: () => void }) {
  const load = useLoadOnline(async () => (await listGroups()).items, [])
  const { online, data: groups, error, reload } = load
  // An id and not the group, so that no second copy can fall behind the list.
  const [openId, setOpenId] = useState<string | null>(null)
  // Also keeps the "No groups yet" panel away while the form for the first group is open.
  const [isAdding, setAdding] = useState(false)
  const open = groups?.find(({ id }) => id === openId)
  // A 403 is told apart from other failures: it hides the "+ New" button and replaces the whole
  // body with a note, while other errors can be tried again.
  const isAllowed = !is403(error)

  // Used both for leaving a group and after deleting it. The reload drops a deleted group from the
  // list and brings the member counts up to date.
  const close = () => {
    setOpenId(null)
    void reload()
  }
  // A truthy answer from the guards means that something is holding the open group, so the press
  // changes nothing.
  const show = ({ id }: ContactGroup) => {
    // What is typed in the group beside the list is asked about first.
    if (!runRecordGuards()) setOpenId(id)
  }
  // Swaps the one group by its id and keeps the order, so a renamed group holds its place until
  // the next load. With nothing loaded yet the list counts as empty and stays so.
  const changed = (group: ContactGroup) =>
    load.setData((now = []) => now.map((one) => (one.id === group.id ? group : one)))

  // The form stands outside the online check, so losing the connection does not throw away what
  // was typed in it.
  const body = () => {
    if (!isAllowed) {
      return (
        <Note>{tr('Your account may not see customer groups. Ask the owner for access.')}</Note>
      )
    }
    return (
      <>
        {!online && (
          <Note>
            {tr(
              'Groups are shared by every counter in the shop, so they are kept on the server. Seeing or changing them needs a connection. Your customers themselves are still on this phone.',
            )}
          </Note>
        )}
        {isAdding && (
          <GroupForm
            onLeave={() => setAdding(false)}
            onDone={() => {
              // The created group is not put into the list by hand; the reload brings it in at the
              // place the server gives it.
              setAdding(false)
              void reload()
            }}
          />
        )}
        {online && (
          <ScreenState
            loading={!groups && !error}
            error={groups ? undefined : error}
            onRetry={() => void reload()}
            skeletonRows={4}
            isEmpty={groups?.length === 0 && !isAdding}
            empty={{
              of: 'people',
              title: tr('No groups yet'),
              body: tr(
                'Sort customers into groups you name — wholesale buyers, hotel accounts — for statements and price lists.',
              ),
              actionLabel: tr('Create a group'),
              onAction: () => setAdding(true),
            }}
          >
            {groups && groups.length > 0 && (
              <Card flush>
                {groups.map((group, at) => (
                  <GroupRow key={group.id} group={group} isFirst={at === 0} onOpen={show} />
                ))}
              </Card>
            )}
          </ScreenState>
        )}
      </>
    )
  }
  return (
    <ListAndRecord
      onClose={close}
      record={
        open && (
          <GroupDetail
            key={open.id}
            group={open}
            // As the phone's own button: what is typed is asked about.
            onBack={() => void runBackGuards()}
            onClose={close}
            onChanged={changed}
          />
        )
      }
      list={
        <Screen
          title={tr('Customer groups')}
          onBack={onBack}
          online={online}
          right={
            online &&
            isAllowed && (
              <Btn
                kind={isAdding ? 'primary' : 'ghost'}
                label={tr('+ New')}
                onPress={() => setAdding(!isAdding)}
              />
            )
          }
        >
          {body()}
        </Screen>
      }
    />
  )
}
