/*
 * Keeps the access that professionals have to a shop's books, from invitation to end. A grant is
 * stored with its status and an end date, and statusOf combines the two on each reading, so the
 * other functions ask it and not the stored field when time matters. inviteProfessional makes or
 * renews a grant and mails the link; manageGrant moves it between states or extends it. sentGrant
 * shapes it for an answer.
 */
import { extendedEnd } from '#/settings/team/rules/grants'
import type { Call } from '../../frame/area'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { businessOf } from '../business/business'
import { deliver } from '../alerts/outbox'
import { DELETED_USER } from '../signIn/users'
import { inventedWith, type Professional, withAccount } from './people'

/** How far a professional may go. Only an auditor asks for the last one, for 30 days at a time. */
export const LEVELS = [
  {
    level: 'view-books',
    label: 'Look at the books',
    description: 'They see bills, ledgers, statements and GST returns, and change nothing.',
    summary: 'Can look only',
    offeredOnInvite: true,
    canPropose: false,
  },
  {
    level: 'review-gst',
    label: 'Look, and suggest GST corrections',
    description:
      'They can suggest another GST rate on a bill. Nothing changes until you approve it.',
    summary: 'Can look and suggest GST corrections',
    offeredOnInvite: true,
    canPropose: true,
  },
  {
    level: 'temporary-audit-access',
    label: 'Temporary audit access',
    description: 'For an audit: they see everything in the books for 30 days.',
    summary: 'Can look at everything, for an audit',
    offeredOnInvite: false,
    canPropose: false,
  },
] as const

export type Level = (typeof LEVELS)[number]['level']

type Status = 'invited' | 'requested' | 'approved' | 'paused' | 'revoked' | 'declined'

export interface Grant {
  professionalId: string
  /** As they were invited; gone with their account. */
  person?: Pick<Professional, 'name' | 'email'>
  accessLevel: Level
  status: Status
  requestedAt: string
  /** No access is for ever. */
  expiryAt: string
  note: string | null
  /** What the owner said when something was taken away. */
  reason: string | null
}

const DAY_MS = 86_400_000
/**
 * The longest access an invitation can give: 366 days, so that a full year fits even when it holds
 * a leap day.
 */
const LONGEST_MS = 366 * DAY_MS
const AUDIT_MS = 30 * DAY_MS

export const grants = (shop: Shop): Records<Grant> => shop.records<Grant>('caGrant', 'Access')

/**
 * The states that have not been closed. "expired" is not among them, so an ended grant fails this
 * list when its status comes from statusOf.
 */
const OPEN: readonly string[] = ['invited', 'requested', 'approved', 'paused']

export const isOpen = ({ status }: Pick<Grant, 'status'>): boolean => OPEN.includes(status)

/**
 * Expiry is worked out on reading and never stored. It begins at the very millisecond of expiryAt,
 * and only for open grants: one that was revoked stays "revoked" after its date.
 */
export const statusOf = (shop: Shop, grant: Grant): Status | 'expired' =>
  isOpen(grant) && Date.parse(grant.expiryAt) <= shop.db.now() ? 'expired' : grant.status

/** Whoever has no access now sees nothing of the books. */
export const isActive = (shop: Shop, grant: Grant): boolean => statusOf(shop, grant) === 'approved'

/**
 * Invented people come first. For others the name and address are those kept on the grant, and a
 * grant without them shows the name for deleted users.
 */
export const personOf = ({ professionalId, person }: Grant): Professional =>
  inventedWith(professionalId) ??
  withAccount(professionalId, person?.name ?? DELETED_USER, person?.email ?? null)

export function sentGrant(shop: Shop, grant: Saved<Grant>) {
  const { id, accessLevel, requestedAt, expiryAt, note } = grant
  const { professionalType, name, membershipNo, staff } = personOf(grant)
  return {
    id,
    status: statusOf(shop, grant),
    accessLevel,
    professionalType,
    caName: name,
    ...(professionalType === 'ca' ? { icaiMembershipNo: membershipNo } : { membershipNo }),
    requestedAt,
    expiryAt,
    note,
    staff,
  }
}

/** The page on which a professional answers and works, in place of an application of their own. */
export const pagePath = (shop: Shop, grantId: string, secret: string): string =>
  `/accountant/${shop.id}/${grantId}/${secret}`

/**
 * Holds the id of the grant, so each grant asks for its secret under a name of its own.
 */
export const secretName = (grantId: string): string => `accountant ${grantId}`

type Inviting = Pick<Call, 'shop' | 'tokenFor'> & { origin: string }

interface Invited {
  accessLevel: Level
  note: string | null
  expiryAt: string | null
}

/** Whoever is invited anew gets one invitation, with what was chosen last. */
export function inviteProfessional(
  { shop, tokenFor, origin }: Inviting,
  person: Professional,
  { accessLevel, note, expiryAt }: Invited,
): Saved<Grant> {
  const { email } = person
  if (!email) return refuse(409, 'NO_ADDRESS', 'This account has no email address.')
  const now = shop.db.now()
  // Uses statusOf, so a grant that has run out is not found and the person gets a new one.
  let open = grants(shop)
    .list({ where: { professionalId: person.id } })
    .find((grant) => OPEN.includes(statusOf(shop, grant)))
  if (open && open.status !== 'invited') {
    refuse(409, 'HAS_ACCESS', 'This person is on your list already.')
  }
  // The first link went to an address that may be somebody else's by now.
  if (open && personOf(open).email !== person.email) {
    // The old grant is closed and a new one added below. The link is built from the grant's id, so
    // the new address gets a different link, and the old one leads to a revoked grant.
    grants(shop).change(open.id, { status: 'revoked' })
    open = undefined
  }
  const latest = now + LONGEST_MS
  // A missing or unreadable date gives the longest term, and a later one is cut to it: 90 days
  // stay 90, two years become 366 days.
  const end = Math.min(expiryAt ? Date.parse(expiryAt) || latest : latest, latest)
  if (end <= now) refuse(422, 'ENDS_EARLY', 'The access would be over already.')
  const invited: Grant = {
    professionalId: person.id,
    person: { name: person.name, email: person.email },
    accessLevel,
    status: 'invited',
    note,
    reason: null,
    requestedAt: new Date(now).toISOString(),
    expiryAt: new Date(end).toISOString(),
  }
  // Renewing an invitation keeps its id, and with it the path, while the level, note and dates are
  // overwritten.
  const grant = open ? grants(shop).change(open.id, invited) : grants(shop).add(invited)
  const { tradeName, legalName } = businessOf(shop)
  // Needs the id, so it can be built only once the grant is stored.
  const address = origin + pagePath(shop, grant.id, tokenFor(secretName(grant.id)))
  deliver(email, `${tradeName || legalName} lets you see its books. Answer here: ${address}`)
  return grant
}

/** What each action needs a grant to be, and makes of it. */
const ACTIONS = {
  approve: { from: ['requested'], to: 'approved' },
  pause: { from: ['approved'], to: 'paused' },
  resume: { from: ['paused'], to: 'approved' },
  revoke: { from: ['invited', 'requested', 'approved', 'paused'], to: 'revoked' },
} as const satisfies Record<string, { from: readonly Status[]; to: Status }>

export type Action = keyof typeof ACTIONS | 'extend'

export const GRANT_ACTIONS = ['approve', 'pause', 'resume', 'revoke', 'extend'] as const

/**
 * Extending changes only the end date. Every other action goes through ACTIONS: repeating one that
 * has already taken effect returns the grant untouched, and a status outside its "from" list is
 * refused.
 */
export function manageGrant(
  shop: Shop,
  id: string,
  action: Action,
  { reason, months }: { reason?: string | undefined; months?: number | undefined },
): Saved<Grant> {
  const grant = grants(shop).get(id)
  const status = statusOf(shop, grant)
  const isGone = () =>
    refuse(409, 'ACCESS_CHANGED', 'This access has changed meanwhile. Look at the list again.')
  if (action === 'extend') {
    // A grant that has run out has the status "expired" here, so it can't be extended; nor can one
    // that was only requested.
    if (!['approved', 'paused', 'invited'].includes(status)) isGone()
    // Three months are added for when none are given.
    const { at } = extendedEnd(grant.accessLevel, grant.expiryAt, months ?? 3, shop.db.now())
    return grants(shop).change(id, { expiryAt: at })
  }
  const { from, to } = ACTIONS[action]
  // Pressed again after a lost answer.
  if (status === to) return grant
  if (!from.some((one) => one === status)) isGone()
  // Asked only after the status is known to fit, so a repeated pause without a reason still
  // succeeds.
  if ((action === 'pause' || action === 'revoke') && !reason) {
    refuse(422, 'REASON_MISSING', 'Say why, so that they know.')
  }
  const end = shop.db.now() + AUDIT_MS
  // Approving or resuming without a reason clears the one left from a pause. Approving an audit
  // sets its end to 30 days from now, whatever was stored; for other levels the date stays.
  return grants(shop).change(id, {
    status: to,
    reason: reason ?? null,
    // An audit's days begin when it does.
    ...(action === 'approve' &&
      grant.accessLevel === 'temporary-audit-access' && { expiryAt: new Date(end).toISOString() }),
  })
}
