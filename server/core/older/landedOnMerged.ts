import type { Database } from '../../frame/database'
import { Shop } from '../../frame/shop'
import { merged } from '../merging/merged'
import { joinedUnderId, KEPT_OF_ITEMS, KEPT_OF_PARTIES } from '../merging/keptUnderId'
import { moveRecords } from '../merging/moveRecords'

const { partyAlerts, contactConsent } = KEPT_OF_PARTIES
const { recipe, combo } = KEPT_OF_ITEMS

/** An advance that a phone sent after a merge was the duplicate's, and the kept farmer was paid in full. */
export function moveLandedOnMerged(db: Database): void {
  for (const { id: shopId } of db.rows<{ id: string }>(
    "SELECT DISTINCT business_id AS id FROM records WHERE kind = 'merged'",
  )) {
    const shop = new Shop(db, shopId)
    const keptIds = new Map<string, string>()
    for (const { id, keptId } of merged(shop).list()) {
      if (!keptId) continue
      keptIds.set(id, keptId)
      const rules = { partyAlerts, contactConsent, recipe, combo }
      for (const { move } of joinedUnderId(shop, rules, keptId, id)) move()
    }
    if (keptIds.size > 0) moveRecords(shop, keptIds)
  }
}
