/*
 * Answers the routes for role templates, which owners and admins save and the owner approves, and
 * tells members which permission boxes there are and which of them each role usually has. A
 * template is stored as pending, and approval changes just its status. GROUPS stands below the
 * handler that uses it, which works because the handler reads it when a request comes, after the
 * module has loaded.
 */
import { z } from 'zod'
import {
  ACCESS_ACTIONS,
  ACCESS_GRID,
  ACTION_VERB,
  boxesOfLine,
} from '#/settings/team/rules/accessGrid'
import { usualBoxes } from '#/settings/team/rules/usualBoxes'
import { area } from '#server/frame/area'
import { text } from '#server/frame/input'
import { everyMember, only } from '#server/frame/rights'
import { ROLES, type Shop } from '#server/frame/shop'
import { givenRole } from './givenRole'

const templateInput = z.object({
  name: text(80).min(2),
  description: text(240).optional(),
  baseRole: givenRole,
  permissions: z.array(text(60)).min(1).max(60),
  addsToRole: z.boolean().optional(),
})

interface Template extends z.output<typeof templateInput> {
  /** It counts once the owner has approved it. */
  status: 'pending' | 'approved'
}

const templates = (shop: Shop) => shop.records<Template>('roleTemplate', 'Template')

export const answers = area({
  answers: {
    'GET /businesses/team-role-templates': only(['owner', 'admin'], ({ shop }) =>
      templates(shop).list(),
    ),
    'POST /businesses/team-role-templates': only(['owner', 'admin'], ({ shop, body }) => {
      // The permissions are compared in the order sent, so the same boxes in another order make a
      // second template, as does addsToRole false against left out. The description and status are
      // not compared: a resend with another description gets the stored row back unchanged,
      // approved or not.
      const sent = body(templateInput)
      // Saved again after a lost answer, it is the same one.
      const same = templates(shop)
        .list({ where: { name: sent.name, baseRole: sent.baseRole } })
        .find(
          ({ permissions, addsToRole }) =>
            permissions.join() === sent.permissions.join() && addsToRole === sent.addsToRole,
        )
      return same ?? templates(shop).add({ ...sent, status: 'pending' })
    }),
    'POST /businesses/team-role-templates/{id}/approve': only(['owner'], ({ shop, params }) =>
      templates(shop).change(params.id, { status: 'approved' }),
    ),

    'GET /permissions/keys': everyMember(() => ({ groups: GROUPS })),
    'GET /permissions/matrix': everyMember(() => ({
      roles: ROLES,
      grants: Object.fromEntries(ROLES.map((role) => [role, usualBoxes(role)])),
    })),
  },
})

/** Each box once, under the line of the grid that it stands on first. */
const GROUPS = ACCESS_GRID.map(({ label: group, lines }) => ({
  group,
  permissions: lines.flatMap((line) =>
    [...new Set(boxesOfLine(line))].map((key) => ({
      key,
      label: line.label,
      description: ACCESS_ACTIONS.filter((action) => line.cells[action] === key)
        .map((action) => ACTION_VERB[action])
        .join(', '),
    })),
  ),
}))
