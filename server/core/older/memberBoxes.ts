import { withNeeds } from '#/settings/team/rules/toggleBox'
import { accessOf, chooseAccess, chosenAccess } from '../../frame/access'
import type { Database } from '../../frame/database'
import { type Role, Shop } from '../../frame/shop'

/**
 * Nothing asked for the boxes of the assistant and of the counter's screen: everybody had both, whatever was ticked.
 * Whoever works in a shop, or is invited to it, keeps what they use.
 */
export function keepMemberBoxes(db: Database): void {
  const members = db.rows<{ business: string; user: string; role: Role }>(
    `SELECT business_id AS business, user_id AS user, role FROM members WHERE role <> 'owner'`,
  )
  for (const { business, user, role } of members) {
    const shop = new Shop(db, business)
    const { boxes } = chosenAccess(shop, user)
    const kept = accessOf(shop, user, role).boxes.includes('billing.write')
      ? (['ai.read', 'pos.read'] as const)
      : (['ai.read'] as const)
    chooseAccess(shop, user, boxes ? { boxes: withNeeds([...boxes, ...kept]) } : { besides: kept })
  }
  const invited = db.rows<{ business: string; id: string }>(
    `SELECT business_id AS business, id FROM records
     WHERE kind = 'teamInvitation' AND json_extract(data, '$.status') = 'pending'`,
  )
  for (const { business, id } of invited) {
    const invitations = new Shop(db, business).records<{ accessBoxes: string[] }>('teamInvitation')
    const { accessBoxes: boxes } = invitations.get(id)
    const sells = boxes.includes('billing.write')
    const kept = sells ? ['ai.read', 'pos.read'] : ['ai.read']
    invitations.change(id, { accessBoxes: withNeeds([...boxes, ...kept]) })
  }
}
