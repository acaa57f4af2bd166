/*
 * Lists a shop's team and changes what its members may do, from role and access to removal. Each
 * change starts at memberToChange, which finds the member and refuses the ones the caller may not
 * touch, and where a member is sent back it is through sentMember. Members who leave are copied to
 * the records of past members, so the list can still show them as inactive. The seed gives a demo
 * shop its team, one person who left and one open invitation.
 */
import { randomUUID } from 'node:crypto'
import { z } from 'zod'
import { ACCESS_PRESETS, SUGGESTED_PRESET } from '#/settings/team/rules/accessPresets'
import { withNeeds } from '#/settings/team/rules/toggleBox'
import {
  accessOf,
  chooseAccess,
  chosenAccess,
  forgetAccess,
  rememberAccess,
} from '#server/frame/access'
import { businessOf } from '#server/core/business/business'
import { endDailyReport } from '#server/core/reports/dailyReport'
import { inviteToTeam, joinedAt } from '#server/core/team/teamInvitations'
import { teamOf } from '#server/demo/signIn'
import type { Deed } from '#server/frame/activity'
import { area, type Call } from '#server/frame/area'
import { text } from '#server/frame/input'
import { refuse } from '#server/frame/refusal'
import { only } from '#server/frame/rights'
import type { Role, Shop } from '#server/frame/shop'
import { newOpaqueToken } from '#server/frame/tokens'
import { givenRole } from './givenRole'

/**
 * Serves present and past members alike; a past one has no e-mail or phone. For createdAt the
 * query takes the later of account and shop, unless joinedAt knows a date: an account of March in
 * a shop of May gives May. The coalesce there matters, because SQLite's max of two values is null
 * as soon as one is.
 */
interface MemberRow {
  userId: string
  role: Role
  name: string
  email: string | null
  phone: string | null
  createdAt: string
}

/** Whoever was never invited came with the shop, or with their account where that is younger. */
const membersOf = (shop: Shop): MemberRow[] =>
  shop
    .rows<MemberRow>(
      `SELECT user_id AS userId, role, name, email, phone,
         max(users.created_at, coalesce(records.created_at, '')) AS createdAt
       FROM members JOIN users ON users.id = user_id
       LEFT JOIN records ON records.business_id = :business AND records.id = :business
         AND records.kind = 'business'
       WHERE members.business_id = :business ORDER BY members.rowid`,
    )
    .map((member) => ({
      ...member,
      createdAt: joinedAt(shop, member.userId) ?? member.createdAt,
    }))

/**
 * Undefined for someone who left or belongs to another shop, which is how the routes below tell
 * present members from past ones.
 */
const memberWith = (shop: Shop, id: string) => membersOf(shop).find(({ userId }) => userId === id)

/** Whoever left keeps a name, for what they did. */
const pastMembers = (shop: Shop) => shop.records<MemberRow>('pastMember')

/** Nobody keeps a login that opens no shop. */
function endLogin(shop: Shop, userId: string): void {
  // Works only once the row in members is gone. Someone who still belongs to another shop keeps
  // their login, and the row in users stays in either case, without address or password.
  shop.db.run(
    `UPDATE users SET email = NULL, phone = NULL, password = NULL
     WHERE id = :userId AND NOT EXISTS (SELECT 1 FROM members WHERE user_id = :userId)`,
    { userId },
  )
}

/** The sheet that is shared of the log says nothing but this. */
const accessDeed = ({ name }: MemberRow): Partial<Deed> => ({
  type: 'MEMBER_ACCESS_CHANGED',
  subject: name,
  summary: `changed what ${name} can do`,
})
const removal = ({ name }: MemberRow): Partial<Deed> => ({
  type: 'MEMBER_REMOVED',
  subject: name,
  summary: `removed ${name} from the shop`,
})

const accessInput = z.object({
  preset: text(80),
  role: givenRole,
  boxes: z.array(z.string()).max(200),
})

/**
 * Both fields are required, so a change of one has to send the other along.
 */
const scopeInput = z.object({
  recordScope: z.enum(['ALL', 'OWN']),
  billAnyCustomer: z.boolean(),
})

export const answers = area({
  answers: {
    'GET /businesses/team-members': only(['owner', 'admin'], ({ shop }) => [
      ...membersOf(shop).map((member) => sentMember(shop, member)),
      ...pastMembers(shop)
        .list()
        .filter(({ userId }) => !memberWith(shop, userId))
        .map((member) => ({ ...sentMember(shop, member), isActive: false })),
    ]),

    'PUT /businesses/team-members/{id}/access': only(['owner', 'admin'], (call) => {
      const { shop, body, log } = call
      const { role, preset, boxes } = body(accessInput)
      const member = memberToChange(call, call.params.id)
      // memberToChange looked at the role the member has now; this looks at the one they are to
      // get. Without it an admin could turn a staff member into an admin.
      if (role === 'admin') call.only('owner')
      setRole(shop, member, role)
      // Follows setRole, so that the boxes chosen here are the last word after the old role's
      // access was remembered. Any role but admin also loses the right to delete the business,
      // while for an admin that setting is left alone.
      chooseAccess(shop, member.userId, {
        preset,
        boxes: withNeeds(boxes),
        ...(role !== 'admin' && { canDeleteBusiness: false }),
      })
      log({ ...accessDeed(member), role })
      return sentMember(shop, { ...member, role })
    }),

    'PATCH /businesses/team-members/{id}/role': only(['owner', 'admin'], (call) => {
      const { role } = call.body(z.object({ role: givenRole.or(z.literal('owner')) }))
      const member = memberToChange(call, call.params.id)
      // As with access, the new role needs its own check, and here 'owner' can be asked for as
      // well.
      if (role === 'admin' || role === 'owner') call.only('owner')
      setRole(call.shop, member, role)
      call.log({
        type: 'MEMBER_ROLE_CHANGED',
        subject: member.name,
        role,
        summary: `changed the role of ${member.name}`,
      })
      return sentMember(call.shop, { ...member, role })
    }),

    'PUT /businesses/team-members/{id}/record-scope': only(['owner', 'admin'], (call) => {
      const member = memberToChange(call, call.params.id)
      const scope = call.body(scopeInput)
      rememberAccess(call.shop, member.userId, member.role)
      // Passes only the two scope fields; boxes chosen earlier stay as they were.
      chooseAccess(call.shop, member.userId, scope)
      call.log(accessDeed(member))
      return sentMember(call.shop, member)
    }),

    'PUT /businesses/team-members/{id}/can-delete-business': only(['owner'], (call) => {
      const member = memberToChange(call, call.params.id)
      const { allowed } = call.body(z.object({ allowed: z.boolean() }))
      // Fits the access route above, which sets this permission to false for any role but admin.
      if (member.role !== 'admin') refuse(409, 'NOT_AN_ADMIN', 'Only an admin can be given this.')
      chooseAccess(call.shop, member.userId, { canDeleteBusiness: allowed })
      call.log(accessDeed(member))
      return sentMember(call.shop, member)
    }),

    'POST /businesses/team-members/{id}/deactivate': only(['owner', 'admin'], (call) => {
      const { shop, params } = call
      // A present member comes first, so someone who left, came back and leaves again is truly
      // removed. Only for a person who is no longer a member does the past record count, and the
      // call then ends with the same log entry. With neither, memberToChange answers 404.
      const gone = memberWith(shop, params.id) ? null : pastMembers(shop).find(params.id)
      // Pressed again after a lost answer.
      if (gone) return call.log(removal(gone))
      const member = memberToChange(call, params.id)
      const { userId } = member
      // Ending the sessions as well shuts out a device that is still signed in. Both deletes are
      // bound to this business, so membership of another shop is untouched. The table names come
      // from this fixed list and not from input.
      for (const table of ['members', 'sessions']) {
        shop.run(`DELETE FROM ${table} WHERE business_id = :business AND user_id = :userId`, {
          userId,
        })
      }
      // Should they come back, they come back with what is chosen then.
      forgetAccess(shop, userId)
      endDailyReport(shop, userId)
      // Uses the row read before the delete, since the name could no longer be found through
      // membersOf.
      keepPast(shop, member)
      call.log(removal(member))
      // Must come after the delete above: while the membership exists, the condition in endLogin
      // is false and the login would stay.
      endLogin(shop, userId)
    }),
  },

  seed: (shop) => {
    for (const { name, role, email } of teamOf(businessOf(shop).industryType)) {
      // One id links the two inserts. The first copies the stored password of a member the shop
      // already has, so without any member it would insert nobody.
      const id = randomUUID()
      // They sign in as the owner of the demo shop does.
      shop.run(
        `INSERT INTO users (id, name, email, password, created_at)
         SELECT :id, :name, :email, password, :at FROM users
         JOIN members ON members.user_id = users.id WHERE business_id = :business LIMIT 1`,
        { id, name, email, at: shop.db.stamp() },
      )
      shop.run('INSERT INTO members (business_id, user_id, role) VALUES (:business, :id, :role)', {
        id,
        role,
      })
    }
    // This person has no row in users. The random id serves only to key the past record.
    keepPast(shop, {
      userId: randomUUID(),
      role: 'staff',
      name: 'Jatin Rana',
      email: null,
      phone: null,
      createdAt: shop.db.stamp(),
    })
    // If the suggested preset is not in the list, the invitation goes out with no boxes. The
    // spread hands over a copy, so the shared preset cannot be altered through it.
    const cashier = ACCESS_PRESETS.find(({ id }) => id === SUGGESTED_PRESET)
    inviteToTeam(
      { shop, tokenFor: newOpaqueToken },
      {
        invitedEmail: 'sunil@example.in',
        role: 'staff',
        accessPreset: SUGGESTED_PRESET,
        accessBoxes: [...(cashier?.boxes ?? [])],
      },
    )
  },
})

/**
 * The old role is passed to rememberAccess before the update, since afterwards the table no longer
 * tells what it was.
 */
function setRole(shop: Shop, { userId, role: before }: MemberRow, role: Role): void {
  rememberAccess(shop, userId, before)
  shop.run('UPDATE members SET role = :role WHERE business_id = :business AND user_id = :userId', {
    role,
    userId,
  })
}

/**
 * Keyed by the user's id, which is what deactivate looks up when it is called again. Contact
 * details are blanked, and the name and role remain.
 */
function keepPast(shop: Shop, member: MemberRow): void {
  const past = { ...member, email: null, phone: null }
  pastMembers(shop).put(member.userId, past, past)
}

/** Nobody changes the owner, and only the owner an admin. */
function memberToChange({ shop, only: must }: Call, id: string): MemberRow {
  const member = memberWith(shop, id)
  if (!member) return refuse(404, 'NOT_FOUND', 'Team member not found')
  // The owner is refused to everyone, themselves included. An admin can be changed only by the
  // owner, so admins cannot change each other or themselves.
  if (member.role === 'owner') refuse(409, 'OWNER_HAS_ALL', 'The owner cannot be restricted.')
  if (member.role === 'admin') must('owner')
  return member
}

function sentMember(shop: Shop, { userId, role, createdAt, name, email, phone }: MemberRow) {
  // Two sources are joined here: chosenAccess holds what was picked for this person, and accessOf
  // what they have with their role. With nothing picked, boxes is null and chosen is false, yet
  // the boxes sent still come from accessOf. The list overrides isActive for those who left.
  const { boxes, preset, canDeleteBusiness = false, ...scope } = chosenAccess(shop, userId)
  return {
    // Nobody is a member of one business twice.
    id: userId,
    userId,
    role,
    isActive: true,
    createdAt,
    user: { name, email, phone },
    access: { chosen: boxes !== null, preset, boxes: accessOf(shop, userId, role).boxes },
    recordScope: scope.recordScope,
    billAnyCustomer: scope.billAnyCustomer,
    canDeleteBusiness,
  }
}
