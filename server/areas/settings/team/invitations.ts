import { z } from 'zod'
import { languageOf } from '#/i18n/languageOf'
import { withNeeds } from '#/settings/team/rules/toggleBox'
import {
  cancelTeamInvitation,
  invitedWith,
  inviteToTeam,
  resendTeamInvitation,
  sentInvitations,
} from '#server/core/team/teamInvitations'
import { area, type Call } from '#server/frame/area'
import { text } from '#server/frame/input'
import { only } from '#server/frame/rights'
import { givenRole } from './givenRole'

const invitationInput = z.object({
  email: z.email('Type a whole e-mail address.'),
  role: givenRole,
  accessPreset: text(80),
  accessBoxes: z.array(z.string()).max(200),
})

const languageIn = ({ body }: Pick<Call, 'body'>) =>
  languageOf(body(z.object({ language: z.string().max(5).optional() })).language)

export const answers = area({
  answers: {
    'GET /businesses/team-invitations': only(['owner', 'admin'], (call) => sentInvitations(call)),

    'POST /businesses/team-invitations': only(['owner', 'admin'], languageIn, (call, words) => {
      const { email, role, accessPreset, accessBoxes } = call.body(invitationInput)
      if (role === 'admin') call.only('owner')
      call.log({ targetEmail: email, role })
      const invited = { role, accessPreset, accessBoxes: withNeeds(accessBoxes) }
      return inviteToTeam(call, { ...invited, invitedEmail: email.toLowerCase() }, words)
    }),

    'POST /businesses/team-invitations/{id}/resend': only(
      ['owner', 'admin'],
      languageIn,
      (call, words) => {
        call.log({ targetEmail: invitedWith(call.shop, call.params.id) })
        return resendTeamInvitation(call, call.params.id, words)
      },
    ),

    'POST /businesses/team-invitations/{id}/cancel': only(
      ['owner', 'admin'],
      ({ shop, params, log }) => {
        log({ targetEmail: invitedWith(shop, params.id) })
        cancelTeamInvitation(shop, params.id)
      },
    ),
  },
})
