import { z } from 'zod'
import { withNeeds } from '#/settings/team/rules/toggleBox'
import {
  cancelTeamInvitation,
  invitedWith,
  inviteToTeam,
  resendTeamInvitation,
  sentInvitations,
} from '#server/core/team/teamInvitations'
import { area } from '#server/frame/area'
import { text } from '#server/frame/input'
import { only } from '#server/frame/rights'
import { givenRole } from './givenRole'

const invitationInput = z.object({
  email: z.email('Type a whole e-mail address.'),
  role: givenRole,
  accessPreset: text(80),
  accessBoxes: z.array(z.string()).max(200),
})

export const answers = area({
  answers: {
    'GET /businesses/team-invitations': only(['owner', 'admin'], (call) => sentInvitations(call)),

    'POST /businesses/team-invitations': only(['owner', 'admin'], (call) => {
      const { email, role, accessPreset, accessBoxes } = call.body(invitationInput)
      if (role === 'admin') call.only('owner')
      call.log({ targetEmail: email, role })
      return inviteToTeam(call, {
        invitedEmail: email.toLowerCase(),
        role,
        accessPreset,
        accessBoxes: withNeeds(accessBoxes),
      })
    }),

    'POST /businesses/team-invitations/{id}/resend': only(['owner', 'admin'], (call) => {
      call.log({ targetEmail: invitedWith(call.shop, call.params.id) })
      return resendTeamInvitation(call, call.params.id)
    }),

    'POST /businesses/team-invitations/{id}/cancel': only(
      ['owner', 'admin'],
      ({ shop, params, log }) => {
        log({ targetEmail: invitedWith(shop, params.id) })
        cancelTeamInvitation(shop, params.id)
      },
    ),
  },
})
