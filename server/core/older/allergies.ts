/*
 * Goes through the merged records of each shop and joins the allergy found under id into the
 * contact under keptId, by the same PARTY_RULES that the merging code has.
 */
import type { Database } from '../../frame/database'
import { Shop } from '../../frame/shop'
import { merged } from '../merging/merged'
import { PARTY_RULES } from '../merging/partyRules'
import { joined, type Values } from '../merging/rules'
import { contacts } from '../parties/parties'

const allergyOf = (tradeFields: unknown): unknown => (tradeFields as Values | null)?.['allergy']

/** Of two customers who became one, only one's allergies were kept: a medicine that harms was sold without a word. */
export function joinOlderAllergies(db: Database): void {
  for (const { id: shopId } of db.rows<{ id: string }>(
    "SELECT DISTINCT business_id AS id FROM records WHERE kind = 'merged'",
  )) {
    const shop = new Shop(db, shopId)
    for (const { id, keptId } of merged(shop).list()) {
      const allergy = allergyOf(contacts(shop).find(id)?.tradeFields)
      const kept = keptId && allergy ? contacts(shop).find(keptId) : null
      if (!kept) continue
      // Only the allergy is handed over, so no other trade field of the first contact plays a
      // part. The result is written only if the allergy differs.
      const { tradeFields } = joined(PARTY_RULES, kept, { tradeFields: { allergy } }).values
      if (allergyOf(tradeFields) !== allergyOf(kept.tradeFields)) {
        contacts(shop).change(kept.id, { tradeFields })
      }
    }
  }
}
