/*
 * Runs a shop's invitations to its team, from the first link until somebody joins or it is
 * cancelled. A record holds the chosen access and the status, a row in the invitations table makes
 * the link work, and the token's hash ties the two together. The token is derived from the
 * record's id and resendCount, so an open link can be shown again without being stored. Whoever
 * sends again raises resendCount first; sendLink then ends the old link, mails the new one and
 * writes its hash to the record.
 */
import type { PaperLanguage } from '#/i18n/languageOf'
import type { AccessBox } from '#/settings/team/rules/accessGrid'
import { chooseAccess } from '../../frame/access'
import { keepActivity } from '../../frame/activity'
import type { Call } from '../../frame/area'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Role, Shop } from '../../frame/shop'
import { tokenHash } from '../../frame/tokens'
import { businessOf } from '../business/business'
import { A_WEEK, invite } from './invitations'
import { deliver } from '../alerts/outbox'

interface TeamInvitation {
  invitedEmail: string
  role: Role
  accessPreset: string
  accessBoxes: AccessBox[]
  /**
   * 'expired' is not among these: sentInvitations works it out from expiresAt, so a record can be
   * pending here although its week is over.
   */
  status: 'pending' | 'accepted' | 'cancelled'
  expiresAt: string
  resendCount: number
  deliveryStatus: 'sent'
  /** Of the token in the last link. The token itself is made anew whenever the link is shown. */
  hash: string
  /** Who came by it, and when. */
  userId?: string
  joinedAt?: string
}

type Invited = Pick<TeamInvitation, 'invitedEmail' | 'role' | 'accessPreset' | 'accessBoxes'>
type Inviting = Pick<Call, 'shop' | 'tokenFor'> & {
  /** Of the e-mail; English without one. */
  language?: PaperLanguage
}

const kept = (shop: Shop) => shop.records<TeamInvitation>('teamInvitation', 'Invitation')

export const invitedWith = (shop: Shop, id: string): string => kept(shop).get(id).invitedEmail

/** Each time that it is sent, the link is another one. */
const tokenOf = ({ tokenFor }: Inviting, id: string, resendCount: number): string =>
  tokenFor(`invitation ${id} ${resendCount}`)

const linkWith = (token: string): string => `orvanta://invite?token=${token}`

export const sentInvitations = (call: Inviting) =>
  kept(call.shop)
    .list({ newestFirst: true })
    .map(({ hash, accessBoxes: _boxes, ...invitation }) => {
      // Made again from the stored count. If its hash is not the stored one, the list gives null
      // instead of a link that nobody could join with.
      const token = tokenOf(call, invitation.id, invitation.resendCount)
      const isOpen =
        invitation.status === 'pending' && Date.parse(invitation.expiresAt) > call.shop.db.now()
      return {
        ...invitation,
        status: invitation.status === 'pending' && !isOpen ? 'expired' : invitation.status,
        inviteUrl: isOpen && tokenHash(token) === hash ? linkWith(token) : null,
      }
    })

/** Ends the link before it, and mails the new one. */
function sendLink(call: Inviting, { id, resendCount, ...before }: Saved<TeamInvitation>) {
  const { shop } = call
  // The hash is still that of the previous link: callers have changed the count and the choices,
  // not the hash.
  endLink(shop, before)
  const { invitedEmail: email, role } = before
  // The token is passed in, because the random one that invite would make could not be derived
  // again for the list.
  const token = invite(
    shop.db,
    { business_id: shop.id, email, role },
    tokenOf(call, id, resendCount),
  )
  const { tradeName, legalName } = businessOf(shop)
  const name = tradeName || legalName
  const words = call.language?.trf('Join {0}', name) ?? `Join ${name}`
  deliver(email, `${words}: ${linkWith(token)}`)
  const expiresAt = new Date(shop.db.now() + A_WEEK).toISOString()
  // takeTeamInvitation finds the record by this hash; without it, whoever joins would not get the
  // access chosen for them.
  kept(shop).change(id, { hash: tokenHash(token), expiresAt })
  return { id, inviteUrl: linkWith(token), deliveryStatus: 'sent' }
}

/**
 * Finding no row is no error, as with a record whose first link is still to be made.
 */
const endLink = (shop: Shop, { hash }: Pick<TeamInvitation, 'hash'>) =>
  shop.run('DELETE FROM invitations WHERE business_id = :business AND hash = :hash', { hash })

/** Whoever is invited again gets what was chosen last, and one link that counts. */
export function inviteToTeam(call: Inviting, invited: Invited) {
  const { shop } = call
  const { invitedEmail } = invited
  const isMember = shop.row(
    `SELECT 1 FROM members JOIN users ON users.id = user_id
     WHERE business_id = :business AND email = :email`,
    { email: invitedEmail },
  )
  if (isMember) refuse(409, 'IS_MEMBER', 'This person works in your shop already.')
  // This also finds one whose week is over. It keeps its id, and a resendCount of 0 becomes 1, so
  // the new link has another token than the first.
  const open = kept(shop).first({ invitedEmail, status: 'pending' })
  const invitation = open
    ? kept(shop).change(open.id, { ...invited, resendCount: open.resendCount + 1 })
    : kept(shop).add({
        ...invited,
        status: 'pending',
        resendCount: 0,
        deliveryStatus: 'sent',
        expiresAt: '',
        hash: '',
      })
  return sendLink(call, invitation)
}

function pending(shop: Shop, id: string): Saved<TeamInvitation> {
  const invitation = kept(shop).get(id)
  return invitation.status === 'pending'
    ? invitation
    : refuse(409, 'INVITATION_OVER', 'This invitation was used or cancelled. Invite them again.')
}

export function resendTeamInvitation(call: Inviting, id: string) {
  const { resendCount } = pending(call.shop, id)
  // The count goes up before sendLink derives the token from it. With the old count, the link that
  // was just ended would be made anew and work again.
  return sendLink(call, kept(call.shop).change(id, { resendCount: resendCount + 1 }))
}

export function cancelTeamInvitation(shop: Shop, id: string): void {
  // Pressed again after a lost answer.
  if (kept(shop).get(id).status === 'cancelled') return
  // pending refuses an accepted invitation, so its status and joining date stay as they are.
  endLink(shop, pending(shop, id))
  kept(shop).change(id, { status: 'cancelled' })
}

/** When a member joined; undefined for those who were never invited. */
export const joinedAt = (shop: Shop, userId: string): string | undefined =>
  kept(shop).list({ where: { userId }, newestFirst: true, limit: 1 })[0]?.joinedAt

/** Whoever joins gets what was chosen for them when they were invited. */
export function takeTeamInvitation(shop: Shop, token: string, userId: string): void {
  // Noted before the lookup, so a join for which no record is found here still shows among the
  // activities.
  keepActivity(shop, userId, { type: 'INVITATION_ACCEPTED', summary: 'joined the business' })
  const invitation = kept(shop).first({ hash: tokenHash(token) })
  if (!invitation) return
  const { id, accessPreset: preset, accessBoxes: boxes } = invitation
  chooseAccess(shop, userId, { preset, boxes })
  // joinedAt later looks the member up by this userId.
  kept(shop).change(id, { status: 'accepted', userId, joinedAt: shop.db.stamp() })
}
