/*
 * Invites a team member, removes one, or changes what one may do. All three need a connection, and
 * the operation decides which checks follow. An invitation needs an email, while the other two
 * need a known member whom the person asking may change. The access given is worked out from the
 * preset together with the giver's own role, trade and sections, so it can be refused before
 * anything is sent.
 */
import type { StaffResult } from '#/assistant/actions/parts/cardProps'
import { GuideSaveError, type SaveContext } from '#/trade/rules/guide/guideSave'
import type { PreparedOf } from '#/assistant/rules/preparedAction'
import { getLang, tr } from '#/i18n/tr'
import {
  type AccessChoice,
  deactivateMember,
  inviteTeamMember,
  setMemberAccess,
} from '#/settings/team/client'
import { currentSections } from '#/trade/useSections'
import { currentTrade } from '#/trade/useTrade'
import { staffChoiceOf, staffMayChange } from '../rules/staffRights'
import { forForm } from './found'

interface StaffContext extends SaveContext {
  myRole: string | null
}

function choiceOf({ preset }: PreparedOf<'staff'>, myRole: string | null): AccessChoice {
  const giver = { myRole, trade: currentTrade(), sections: currentSections() }
  // The giver is part of the question, so the same preset can be allowed for one role and refused
  // for another.
  const choice = staffChoiceOf(preset, giver)
  if (!choice) throw forForm(tr('You cannot give this option. Open Team to choose one.'))
  return choice
}

async function invite(
  prepared: PreparedOf<'staff'>,
  { myRole, keyed }: StaffContext,
): Promise<StaffResult> {
  const email = prepared.invite?.email?.trim()
  if (!email) throw new GuideSaveError(tr('Say their email.'))
  // choiceOf runs while the arguments are being built, so a refused option throws before any
  // invitation goes out.
  const { inviteUrl, deliveryStatus } = await inviteTeamMember(
    email,
    choiceOf(prepared, myRole),
    getLang(),
    keyed,
  )
  // Without a name the email stands in for it. The link is added only if the server gave one, and
  // emailed is true only for the status 'sent'.
  return {
    name: prepared.invite?.name || email,
    queued: false,
    ...(inviteUrl && { link: inviteUrl }),
    emailed: deliveryStatus === 'sent',
  }
}

export async function saveStaff(
  prepared: PreparedOf<'staff'>,
  context: StaffContext,
): Promise<StaffResult> {
  const { online, myRole, keyed } = context
  if (!online) {
    throw new GuideSaveError(tr('Changing the team needs the internet. Nothing was changed.'))
  }
  const { op, target } = prepared
  // An invitation leaves here, since it has no target yet and the checks below would refuse it.
  if (op === 'invite') return invite(prepared, context)
  if (!target) throw new GuideSaveError(tr('Say which team member.'))
  if (!staffMayChange(target.role, myRole)) {
    throw forForm(tr('Only the owner can change an admin.'))
  }
  // A removal needs no preset, so choiceOf is called only for a change of access.
  if (op === 'remove') await deactivateMember(target.membershipId, keyed)
  else await setMemberAccess(target.membershipId, choiceOf(prepared, myRole))
  return { name: target.name, queued: false }
}
