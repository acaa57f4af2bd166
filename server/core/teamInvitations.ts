/*
 * Sends, lists, resends, cancels and takes a shop's team invitations. A record holds the choices
 * and the status, and a row in the invitations table stands for the link. The link is given out
 * when it is made, by inviteToTeam or resendTeamInvitation, since the record keeps the hash of the
 * token and not the token. By that hash the row is deleted when a link is replaced or cancelled,
 * and the record is found when somebody joins.
 */
import type { AccessBox } from '../../src/settings/team/rules/accessGrid'
import { chooseAccess } from '../frame/access'
import { keepActivity } from '../frame/activity'
import type { Saved } from '../frame/records'
import { refuse } from '../frame/refusal'
import type { Role, Shop } from '../frame/shop'
import { tokenHash } from '../frame/tokens'
import { businessOf } from './business'
import { A_WEEK, invite } from './invitations'
import { deliver } from './outbox'

interface TeamInvitation {
  invitedEmail: string
  role: Role
  accessPreset: string
  accessBoxes: AccessBox[]
  status: 'pending' | 'accepted' | 'cancelled'
  expiresAt: string
  resendCount: number
  deliveryStatus: 'sent'
  /** Of the token in the last link; the link itself is known to who has it. */
  hash: string
}

type Invited = Pick<TeamInvitation, 'invitedEmail' | 'role' | 'accessPreset' | 'accessBoxes'>

const kept = (shop: Shop) => shop.records<TeamInvitation>('teamInvitation', 'Invitation')

/**
 * The listed invitations carry no link: the stored hash cannot be turned back into one, and it is
 * left out as well.
 */
export const sentInvitations = (shop: Shop) =>
  kept(shop)
    .list({ newestFirst: true })
    .map(({ hash: _hash, accessBoxes: _boxes, ...invitation }) => ({
      ...invitation,
      status: Date.parse(invitation.expiresAt) > shop.db.now() ? invitation.status : 'expired',
    }))

/** A new link, which ends the one before it. */
function sendLink(shop: Shop, { invitedEmail: email, role }: Invited) {
  const token = invite(shop.db, { business_id: shop.id, email, role })
  const inviteUrl = `orvanta://invite?token=${token}`
  const { tradeName, legalName } = businessOf(shop)
  deliver(email, `Join ${tradeName || legalName}: ${inviteUrl}`)
  const expiresAt = new Date(shop.db.now() + A_WEEK).toISOString()
  // Nothing is written to the record here. The caller has to store hash and expiresAt, or the link
  // could be neither ended later nor matched to its choices.
  return { inviteUrl, hash: tokenHash(token), expiresAt }
}

export function inviteToTeam(shop: Shop, invited: Invited) {
  const isMember = shop.row(
    `SELECT 1 FROM members JOIN users ON users.id = user_id
     WHERE business_id = :business AND email = :email`,
    { email: invited.invitedEmail },
  )
  if (isMember) refuse(409, 'IS_MEMBER', 'This person works in your shop already.')
  // Cancelling deletes the links of earlier invitations to this address, so the record added below
  // is the one left pending. Those past their date are stored as pending too and go the same way.
  for (const { id } of kept(shop).list({
    where: { invitedEmail: invited.invitedEmail, status: 'pending' },
  })) {
    cancelTeamInvitation(shop, id)
  }
  // inviteUrl is split off so that it goes back to the caller but not into the record.
  const { inviteUrl, ...link } = sendLink(shop, invited)
  const deliveryStatus = 'sent'
  const { id } = kept(shop).add({
    ...invited,
    ...link,
    status: 'pending',
    resendCount: 0,
    deliveryStatus,
  })
  return { id, inviteUrl, deliveryStatus }
}

/**
 * Goes by the stored status and not by the date, so an invitation whose week is over can still be
 * resent.
 */
function pending(shop: Shop, id: string): Saved<TeamInvitation> {
  const invitation = kept(shop).get(id)
  return invitation.status === 'pending'
    ? invitation
    : refuse(409, 'INVITATION_OVER', 'This invitation was used or cancelled. Invite them again.')
}

export function resendTeamInvitation(shop: Shop, id: string) {
  const { hash, resendCount, ...invited } = pending(shop, id)
  // This needs the old hash, which the change below overwrites; after that the record no longer
  // leads to the old link's row.
  shop.run('DELETE FROM invitations WHERE business_id = :business AND hash = :hash', { hash })
  const { inviteUrl, ...link } = sendLink(shop, invited)
  kept(shop).change(id, { ...link, resendCount: resendCount + 1 })
  return { inviteUrl, deliveryStatus: 'sent' }
}

export function cancelTeamInvitation(shop: Shop, id: string): void {
  // Cancelling a second time is refused with INVITATION_OVER, as is cancelling an accepted one.
  const { hash } = pending(shop, id)
  shop.run('DELETE FROM invitations WHERE business_id = :business AND hash = :hash', { hash })
  kept(shop).change(id, { status: 'cancelled' })
}

/** Whoever joins gets what was chosen for them when they were invited. */
export function takeTeamInvitation(shop: Shop, token: string, userId: string): void {
  keepActivity(shop, userId, { type: 'INVITATION_ACCEPTED', summary: 'joined the business' })
  // Matches the last link sent, as the record holds no earlier hash. Without a match the activity
  // stays noted and no access is chosen.
  const invitation = kept(shop).first({ hash: tokenHash(token) })
  if (!invitation) return
  const { id, accessPreset: preset, accessBoxes: boxes } = invitation
  chooseAccess(shop, userId, { preset, boxes })
  kept(shop).change(id, { status: 'accepted' })
}
