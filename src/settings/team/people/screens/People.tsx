/*
 * Lays out the people tab: the members, the open invitations, the options, and the sheets that
 * open over them. The people hook supplies the data and actions, and local state only remembers
 * which member is open, in which form, and whether an invitation is being written. Pressing a
 * member opens their sheet, the sheet can hand over to the access editor, and closing either
 * clears the same state. The member list itself is loaded by the parent, so its loading, failed
 * and empty cases are handled in Members.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { EmptyState } from '#/ui/compact/EmptyState'
import { ErrorState } from '#/ui/compact/ErrorState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Btn } from '#/ui/page/Btn'
import { Section } from '#/ui/page/Section'
import type { LoadState } from '#/ui/page/useLoad'
import type { TeamMember } from '#/settings/team/client'
import { nameOf, scopeOf } from '../rules/people'
import { AccessEditor } from './AccessEditor'
import { AccessNotice } from './AccessNotice'
import { InvitationList } from './InvitationList'
import { Invite } from './Invite'
import { MemberList } from './MemberList'
import { MemberSheet } from './MemberSheet'
import { OptionList } from './OptionList'
import { offerLink, usePeople } from './usePeople'
import { whyNotLoaded } from '#/settings/team/whyNotLoaded'

interface PeopleProps {
  members: LoadState<TeamMember[]>
  online: boolean
  onTyped: (isTyped: boolean) => void
}

/** Who works in the shop, who is invited, and what each of them may do. */
export function People({ members, online, onTyped }: PeopleProps) {
  const people = usePeople(members)
  const { myRole, options, templates, invitations } = people
  // One slot for both forms, so the sheet and the editor of a member cannot be open together. It
  // keeps the id rather than the member, because a copy would go stale after a reload.
  const [open, setOpen] = useState<{ id: string; as: 'sheet' | 'editor' } | null>(null)
  const [isInviting, setInviting] = useState(false)
  // As the latest list has it: a switch moves when its change is known to be saved.
  const member = members.data?.find(({ id }) => id === open?.id)
  const close = () => setOpen(null)
  const reloadTemplates = () => void templates.reload()
  // The editor starts from a preset only if one was chosen for this member, otherwise from null
  // with their role and boxes. When it hands back no scope on saving, the member's present scope
  // is sent, so it is not lost by accident.
  return (
    <>
      <AccessNotice />
      <Btn label={tr('+ Add a team member')} disabled={!online} onPress={() => setInviting(true)} />
      <View style={{ height: 14 }} />
      <Members {...people} load={members} onOpen={({ id }) => setOpen({ id, as: 'sheet' })} />
      <InvitationList {...people} templates={templates.data ?? []} online={online} />
      <OptionList options={options} />
      {member && open?.as === 'sheet' && (
        <MemberSheet
          {...people}
          member={member}
          online={online}
          onEdit={() => setOpen({ id: member.id, as: 'editor' })}
          onClose={close}
        />
      )}
      {member && open?.as === 'editor' && (
        <AccessEditor
          visible
          name={nameOf(member) ?? tr('Unnamed')}
          start={{
            preset: member.access?.chosen ? member.access.preset : null,
            role: member.role,
            boxes: member.access?.boxes ?? [],
          }}
          scope={scopeOf(member)}
          options={options}
          myRole={myRole}
          online={online}
          busy={people.busy !== null}
          onSave={(choice, scope) =>
            void people.saveAccess(member, choice, scope ?? scopeOf(member), close)
          }
          onSavedOption={reloadTemplates}
          onClose={close}
        />
      )}
      <Invite
        visible={isInviting}
        options={options}
        myRole={myRole}
        online={online}
        onTyped={onTyped}
        onSavedOption={reloadTemplates}
        onClose={() => setInviting(false)}
        onDone={(link, email) => {
          // The reload is not waited for: the link can be offered while the list of invitations is
          // still being read again.
          setInviting(false)
          void invitations.reload()
          offerLink(link, email)
        }}
      />
    </>
  )
}

interface MembersProps extends Pick<ReturnType<typeof usePeople>, 'options'> {
  load: LoadState<TeamMember[]>
  onOpen: (member: TeamMember) => void
}

/**
 * Takes the load apart and passes the rest on to the list untouched, so a new prop for MemberList
 * only has to be added to MembersProps.
 */
function Members({ load: { data, error, reload }, ...list }: MembersProps) {
  // An error takes over only while there is no list. If a later reload fails, the members already
  // loaded stay on the screen.
  if (!data && error) {
    return <ErrorState body={whyNotLoaded(error, tr('the team'))} onRetry={() => void reload()} />
  }
  if (!data) return <LoadingRows />
  if (data.length === 0) {
    return (
      <EmptyState
        of="people"
        title={tr('It is just you')}
        body={tr(
          'Invite the people who work in your shop and give each only what their job needs.',
        )}
      />
    )
  }
  // Members who are not active stay in the list and in the total: three people with one removed
  // read as 2 active and 3 in total.
  return (
    <>
      <Section>
        {trf('{0} active · {1} in total', data.filter((one) => one.isActive).length, data.length)}
      </Section>
      <MemberList members={data} {...list} />
    </>
  )
}
