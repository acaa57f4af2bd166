/*
 * Lists the team, changes what a member may do, and shows the activity log. Both changes run the
 * same way: memberToChange decides whether the caller may touch this member, the choice is stored
 * and logged, and sentMember builds the answer. The role lives in the members table while boxes
 * and record scope are kept by the access module, so a change of access writes to both.
 */
import { randomUUID } from 'node:crypto'
import { z } from 'zod'
import { withNeeds } from '../../../src/settings/team/rules/toggleBox'
import { accessOf, chooseAccess, chosenAccess } from '../../frame/access'
import { activityOf } from '../../frame/activity'
import { area, type Call } from '../../frame/area'
import { text } from '../../frame/input'
import { refuse } from '../../frame/refusal'
import { may, only } from '../../frame/rights'
import type { Role, Shop } from '../../frame/shop'

interface MemberRow {
  userId: string
  role: Role
  name: string
  email: string | null
  phone: string | null
  createdAt: string
}

/**
 * Longest standing users come first, and the name settles a tie.
 */
const membersOf = (shop: Shop): MemberRow[] =>
  shop.rows<MemberRow>(
    `SELECT user_id AS userId, role, name, email, phone, users.created_at AS createdAt FROM members
     JOIN users ON users.id = user_id WHERE business_id = :business ORDER BY users.created_at, name`,
  )

/**
 * 'owner' is not among the roles, so ownership cannot be given away by this request.
 */
const accessInput = z.object({
  preset: text(80),
  role: z.enum(['admin', 'accountant', 'sales', 'staff', 'viewer', 'captain']),
  boxes: z.array(z.string()).max(200),
})

const scopeInput = z.object({
  recordScope: z.enum(['ALL', 'OWN']),
  billAnyCustomer: z.boolean(),
})

export const answers = area({
  answers: {
    'GET /businesses/team-members': only(['owner', 'admin'], ({ shop }) =>
      membersOf(shop).map((member) => sentMember(shop, member)),
    ),

    'PUT /businesses/team-members/{id}/access': only(['owner', 'admin'], (call) => {
      const { shop, body, log } = call
      const { role, preset, boxes } = body(accessInput)
      const member = memberToChange(call, call.params.id)
      // memberToChange looked at what the member is now; this looks at what they would become.
      // Without it an admin could raise staff to admin.
      if (role === 'admin') call.only('owner')
      shop.run(
        'UPDATE members SET role = :role WHERE business_id = :business AND user_id = :userId',
        { role, userId: member.userId },
      )
      // Boxes that the chosen ones depend on are added before storing, so billing.write also
      // brings billing.read.
      chooseAccess(shop, member.userId, { preset, boxes: withNeeds(boxes) })
      log({ type: 'MEMBER_ACCESS_CHANGED', subject: member.name, role })
      // The row was read before the update, so the new role is laid over it.
      return sentMember(shop, { ...member, role })
    }),

    'PUT /businesses/team-members/{id}/record-scope': only(['owner', 'admin'], (call) => {
      const member = memberToChange(call, call.params.id)
      chooseAccess(call.shop, member.userId, call.body(scopeInput))
      call.log({ type: 'MEMBER_ACCESS_CHANGED', subject: member.name })
      // Nothing in the row itself changed; sentMember reads the stored choice afresh.
      return sentMember(call.shop, member)
    }),

    'GET /businesses/team-activity': may('security.read', ({ shop }) =>
      activityOf(shop).map(({ id, userId, at, deed: { resourceId: _resourceId, ...deed } }) => ({
        ...deed,
        id,
        source: 'activity',
        actorUserId: userId,
        occurredAt: at,
      })),
    ),
  },

  // Both rows are needed: membersOf joins the two tables and would drop a member without a user.
  seed: (shop) => {
    const id = randomUUID()
    shop.db.run('INSERT INTO users (id, name, created_at) VALUES (:id, :name, :at)', {
      id,
      name: 'Nilesh Gohil',
      at: shop.db.stamp(),
    })
    shop.run('INSERT INTO members (business_id, user_id, role) VALUES (:business, :id, :role)', {
      id,
      role: 'sales',
    })
  },
})

/** Nobody changes the owner, and only the owner an admin. */
function memberToChange({ shop, only: must }: Call, id: string): MemberRow {
  // Only this shop's members are searched, so the id of somebody in another shop gives 404 as
  // well.
  const member = membersOf(shop).find(({ userId }) => userId === id)
  if (!member) return refuse(404, 'NOT_FOUND', 'Team member not found')
  if (member.role === 'owner') refuse(409, 'OWNER_HAS_ALL', 'The owner cannot be restricted.')
  // Refuses anybody but the owner; for an admin who changes staff, this step is skipped.
  if (member.role === 'admin') must('owner')
  return member
}

/**
 * Name, email and phone go under user. If no boxes were ever chosen, chosen is false and the boxes
 * sent are those that accessOf works out for the role.
 */
function sentMember(shop: Shop, { userId, role, createdAt, ...user }: MemberRow) {
  const { preset, boxes, recordScope, billAnyCustomer } = chosenAccess(shop, userId)
  return {
    // Nobody is a member of one business twice.
    id: userId,
    userId,
    role,
    isActive: true,
    createdAt,
    user,
    access: { chosen: boxes !== null, preset, boxes: accessOf(shop, userId, role).boxes },
    recordScope,
    billAnyCustomer,
  }
}
