/*
 * Shows what a team invitation offers to whoever sends its token, and lets the person it was meant
 * for accept it. Both requests first look the token up. Accepting goes on through the email
 * checks, records the membership and ends in letOver, which answers with a session or with the
 * second step that is still due.
 */
import { z } from 'zod'
import { businessOf } from '../../core/business/business'
import { INVITATION_TABLES, invitationFor, join, joinedWith } from '../../core/team/invitations'
import { personOf } from '../../core/signIn/personOf'
import { takeTeamInvitation } from '../../core/team/teamInvitations'
import { emailVerified, userWithId } from '../../core/signIn/users'
import { area } from '../../frame/area'
import { refuse } from '../../frame/refusal'
import { letOver } from './letIn'

const sent = z.object({ token: z.string() })

const spent = () =>
  refuse(404, 'INVITATION_OVER', 'This invitation has run out or was used. Ask for a new one.')

export const answers = area({
  tables: INVITATION_TABLES,

  openAnswers: {
    'POST /auth/team-invitations/preview': ({ house, body }) => {
      const invitation = invitationFor(house.db, body(sent).token)
      if (!invitation) return spent()
      const { tradeName, legalName } = businessOf(house.shop(invitation.business_id))
      return {
        business: { tradeName, legalName },
        role: invitation.role,
        invitedEmail: invitation.email,
        expiresAt: new Date(invitation.ends_at).toISOString(),
      }
    },

    'POST /auth/team-invitations/accept': (call) => {
      const { db } = call.house
      const { token } = call.body(sent)
      const user = userWithId(db, personOf(call))
      // Asked before anything else, so that a repeated accept by the same user goes on into that
      // business and never reaches join a second time.
      const joined = joinedWith(db, token, user.id)
      if (joined) return letOver(call, user.id, joined)
      const invitation = invitationFor(db, token)
      if (!invitation) return spent()
      // Case doesn't count. A user without an email gives undefined here, which equals no address,
      // so they are refused as well.
      if (user.email?.toLowerCase() !== invitation.email.toLowerCase()) {
        refuse(403, 'OTHER_EMAIL', `This invitation is for ${invitation.email}. Sign in with it.`)
      }
      // Who has no business yet has no screen to verify it on, and the token came by that email.
      if (call.session && !emailVerified(db, user)) {
        refuse(403, 'EMAIL_UNVERIFIED', 'Verify your email under Login & security first.')
      }
      // This has to come before letOver, which looks for the row in members and refuses whoever
      // has none.
      join(db, token, user.id, invitation)
      takeTeamInvitation(call.house.shop(invitation.business_id), token, user.id)
      return letOver(call, user.id, invitation.business_id)
    },
  },
})
