/*
 * Lets the owner and admins invite people to the team, send an invitation again, or cancel it. For
 * the two routes that send mail, languageIn runs first and its awaited result reaches the handler
 * as a second argument, which is then spread into the call for the core function. The log gets the
 * invited address each time.
 */
import { z } from 'zod'
import { languageOf, type PaperLanguage } from '#/i18n/languageOf'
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

/** Of the e-mail: whoever invites speaks it with those who are invited. */
const languageIn = (call: Pick<Call, 'body'>): Promise<PaperLanguage> =>
  languageOf(call.body(z.object({ language: z.string().max(10).optional() })).language)

export const answers = area({
  answers: {
    'GET /businesses/team-invitations': only(['owner', 'admin'], (call) => sentInvitations(call)),

    'POST /businesses/team-invitations': only(['owner', 'admin'], languageIn, (call, language) => {
      const { email, role, accessPreset, accessBoxes } = call.body(invitationInput)
      // An admin may invite others but not another admin. The check stands before the log and the
      // invitation, so a refusal leaves neither.
      if (role === 'admin') call.only('owner')
      call.log({ targetEmail: email, role })
      return inviteToTeam(
        { ...call, language },
        {
          invitedEmail: email.toLowerCase(),
          role,
          accessPreset,
          accessBoxes: withNeeds(accessBoxes),
        },
      )
    }),

    'POST /businesses/team-invitations/{id}/resend': only(
      ['owner', 'admin'],
      languageIn,
      (call, language) => {
        call.log({ targetEmail: invitedWith(call.shop, call.params.id) })
        return resendTeamInvitation({ ...call, language }, call.params.id)
      },
    ),

    'POST /businesses/team-invitations/{id}/cancel': only(
      ['owner', 'admin'],
      ({ shop, params, log }) => {
        // The address is read before the cancelling, so the log does not depend on what is left of
        // the invitation afterwards.
        log({ targetEmail: invitedWith(shop, params.id) })
        cancelTeamInvitation(shop, params.id)
      },
    ),
  },
})
