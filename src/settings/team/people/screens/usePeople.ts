/*
 * Loads what the team screen shows besides the members and wraps each action on a member or an
 * invitation in one shared course. The caller hands in the loaded members; invitations and
 * templates are loaded here. Every action goes through run, which books the request, loads members
 * and invitations again, and only then calls what should follow. An action that fails ends in an
 * alert and a fresh load instead.
 */
import { useMemo } from 'react'
import { getLang, tr, trf } from '#/i18n/tr'
import { whyNotDone } from '#/money/parts/whyNotDone'
import type { Keyed } from '#/net/requestHeaders'
import { alert } from '#/platform/alert'
import { shareText } from '#/platform/share'
import { useSections } from '#/trade/useSections'
import { useTrade } from '#/trade/useTrade'
import { asBooked, useBooking } from '#/ui/page/useBooking'
import { type LoadState, useLoad } from '#/ui/page/useLoad'
import {
  type AccessChoice,
  cancelInvitation,
  deactivateMember,
  type InvitationLink,
  resendInvitation,
  roleTemplates,
  setMemberAccess,
  setMemberCanDeleteBusiness,
  setMemberRecordScope,
  setMemberRole,
  teamInvitations,
  type TeamInvitation,
  type TeamMember,
} from '#/settings/team/client'
import { type RecordScope, scopeChanges } from '#/settings/team/rules/recordScope'
import { useMyRole } from '../myRole'
import { accessOptions } from '../rules/accessOptions'
import { scopeOf } from '../rules/people'

export type PeopleState = ReturnType<typeof usePeople>

/**
 * The catch keeps a share that fails or is given up from becoming an unhandled rejection.
 */
export const shareLink = (link: string): void => {
  shareText(trf('Join my shop on Orvanta: {0}', link)).catch(() => {
    // The link stays in the list of invitations.
  })
}

/**
 * Without a link nothing is shown, even when the email went out. Any status other than 'sent'
 * counts as not emailed, and the text then asks to share the link by hand.
 */
export function offerLink({ inviteUrl, deliveryStatus }: InvitationLink, email: string): void {
  if (!inviteUrl) return
  const isSent = deliveryStatus === 'sent'
  alert(
    isSent ? tr('Invitation emailed') : tr('Invitation made'),
    isSent
      ? trf('We emailed the invitation to {0}. You can also share the link yourself.', email)
      : tr('The email could not be sent, so share the link yourself.'),
    [
      { text: tr('Later'), style: 'cancel' },
      { text: tr('Share link'), onPress: () => shareLink(inviteUrl) },
    ],
  )
}

/** What is known of the people of the shop, and what can be done with each of them. */
export function usePeople(members: LoadState<TeamMember[]>) {
  const myRole = useMyRole()
  const invitations = useLoad(teamInvitations)
  const templates = useLoad(roleTemplates)
  const trade = useTrade()
  const sections = useSections()
  // The empty list stands in while the templates load. It is made inside the callback, so that the
  // memo depends on templates.data and not on an array that is new at each render.
  const options = useMemo(
    () => accessOptions(templates.data ?? [], { myRole, trade, sections }),
    [templates.data, myRole, trade, sections],
  )
  const { running, book } = useBooking({
    form: 'the team',
    why: (error) => whyNotDone(error, tr('the team')),
  })
  // Templates are not loaded again, since no action here changes them.
  const reload = () => Promise.all([members.reload(), invitations.reload()])

  async function run<T>(
    id: string,
    deed: string,
    send: (keyed: Keyed) => Promise<T>,
    then?: (done: T) => void,
  ): Promise<void> {
    // The step is the id, a space and the deed. busy reads the id back as the part before the
    // first space, so an id must hold no space.
    const done = await book(send, {
      step: `${id} ${deed}`,
      change: asBooked,
      failed: (why) => {
        alert(tr('That did not work'), why)
        // It may be done all the same, or somebody else did it before.
        void reload()
      },
    })
    // Only null stops here; an undefined result, as saveAccess has, still goes on.
    if (done === null) return
    await reload()
    then?.(done)
  }

  return {
    myRole,
    options,
    templates,
    invitations,
    /** The member or the invitation that something is done with. */
    busy: running?.split(' ')[0] ?? null,
    resend: ({ id, invitedEmail }: TeamInvitation) =>
      run(
        id,
        'resend',
        (keyed) => resendInvitation(id, getLang(), keyed),
        (link) => offerLink(link, invitedEmail),
      ),
    cancel: ({ id }: TeamInvitation) => run(id, 'cancel', (keyed) => cancelInvitation(id, keyed)),
    letDelete: ({ id }: TeamMember, allowed: boolean) =>
      run(id, 'delete', () => setMemberCanDeleteBusiness(id, allowed)),
    makeOwner: ({ id }: TeamMember, then: () => void) =>
      run(id, 'own', () => setMemberRole(id, 'owner'), then),
    remove: ({ id }: TeamMember, then: () => void) =>
      run(id, 'remove', (keyed) => deactivateMember(id, keyed), then),
    saveAccess: (member: TeamMember, choice: AccessChoice, scope: RecordScope, then: () => void) =>
      run(
        member.id,
        'access',
        async () => {
          await setMemberAccess(member.id, choice)
          // Sent second and only when the scope differs from the loaded one. If it fails, the
          // access set before it stays in force, and the reload after the failure fetches what
          // holds.
          if (scopeChanges(scopeOf(member), scope).length > 0) {
            await setMemberRecordScope(member.id, scope)
          }
        },
        then,
      ),
  }
}
