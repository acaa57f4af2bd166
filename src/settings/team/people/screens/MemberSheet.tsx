/*
 * Puts one team member on a sheet and turns each decision about them into a call on the people
 * state handed down by the parent. Editing access only reports back through onEdit. Granting the
 * right to delete the business, making an owner and removing somebody first pass through a
 * confirming alert, while taking the delete right back is sent at once. The calls for a new owner
 * and for a removal carry onClose along; the one for the delete right does not.
 */
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Note } from '#/ui/page/Note'
import { ToggleRow } from '#/ui/page/ToggleRow'
import { Sheet } from '#/ui/surfaces/Sheet'
import type { TeamMember } from '#/settings/team/client'
import { optionOf } from '../memberWords'
import { nameOf } from '../rules/people'
import type { PeopleState } from './usePeople'

interface MemberSheetProps extends Pick<
  PeopleState,
  'myRole' | 'options' | 'busy' | 'letDelete' | 'makeOwner' | 'remove'
> {
  member: TeamMember
  online: boolean
  onEdit: () => void
  onClose: () => void
}

/** One person of the shop, and what can be decided about them. */
export function MemberSheet({ member, online, onEdit, onClose, ...people }: MemberSheetProps) {
  const { myRole, options, busy, letDelete, makeOwner, remove } = people
  const name = nameOf(member) ?? tr('Unnamed')
  // Busy is shared by all the actions of the people state, so one that is still running locks each
  // button here, whichever action it was.
  const isBusy = busy !== null
  const isAdmin = member.role === 'admin'
  // An admin can be changed only by an owner; for other roles my own role is not asked. Signed in
  // as 'admin', a staff member gives true and a fellow admin gives false, which swaps the buttons
  // for the note.
  const isMine = !isAdmin || myRole === 'owner'

  // Cancel has no onPress, so nothing but the second button can run the action. That button stays
  // last because the screen test agrees to a question by pressing the last one.
  const ask = (title: string, message: string, label: string, then: () => void, isHard = false) =>
    alert(title, message, [
      { text: tr('Cancel'), style: 'cancel' },
      { text: label, style: isHard ? 'destructive' : 'default', onPress: then },
    ])

  const askToLetDelete = () =>
    ask(
      tr('Let this admin delete the business?'),
      trf(
        '{0} will be able to delete the whole business for everyone. They still need a code sent to their own email and the business name typed out. You can take this back at any time.',
        name,
      ),
      tr('Allow'),
      () => void letDelete(member, true),
    )

  const askToMakeOwner = () =>
    ask(
      trf('Make {0} an owner?', name),
      trf(
        '{0} will own the shop beside you and can do all that you can. You cannot take this back.',
        name,
      ),
      trf('Make {0} an owner', name),
      () => void makeOwner(member, onClose),
    )

  const askToRemove = () =>
    ask(
      trf('Remove {0}?', name),
      tr(
        'They keep their history; they just cannot sign in to this business any more. If this was their last shop on Orvanta, their login is erased too.',
      ),
      tr('Remove'),
      () => void remove(member, onClose),
      true,
    )

  return (
    <Sheet visible title={name} onClose={onClose}>
      <Body>{optionOf(member, options)}</Body>
      {isMine ? (
        <>
          <Btn label={tr('What they can do')} disabled={!online || isBusy} onPress={onEdit} />
          {isAdmin && (
            <>
              <ToggleRow
                first
                label={tr('Can delete the business')}
                value={member.canDeleteBusiness === true}
                disabled={!online || isBusy}
                onChange={(on) => (on ? askToLetDelete() : void letDelete(member, false))}
              />
              <Btn
                ghost
                label={trf('Make {0} an owner', name)}
                disabled={!online || isBusy}
                onPress={askToMakeOwner}
              />
            </>
          )}
          <Btn
            danger
            label={tr('Remove from this shop')}
            disabled={!online}
            busy={isBusy}
            onPress={askToRemove}
          />
        </>
      ) : (
        <Note>{tr('Only the owner can change an admin.')}</Note>
      )}
    </Sheet>
  )
}
