import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { StockCount } from './counts'
import { type Difference, differencesOf } from './differences'

interface Entered {
  /** The line of the count. */
  key: string
  /** The movements of stock, as a list in JSON. */
  moves: string
}

/**
 * What somebody has taken off or brought in by hand since it was counted, where that may have been for what the open sheet
 * shows as missing or too much. It may as well have happened later, so whoever posts the count says which.
 */
export function enteredSince(
  shop: Shop,
  { status, counted, godownId = null }: Saved<StockCount>,
  differences: ReadonlyMap<string, Difference>,
): Entered[] {
  const asked = [...differences].flatMap(([key, { millis, productId, batchId }]) =>
    millis === 0 ? [] : { key, productId, batchId, millis, at: counted[key]?.countedAt },
  )
  if (status !== 'OPEN' || asked.length === 0) return []
  return shop.rows<Entered>(
    // CROSS JOIN: the lines that differ come first, not every opening stock of the shop.
    `SELECT asked.value ->> 'key' AS key, json_group_array(move.id) AS moves
     FROM json_each(:asked) AS asked CROSS JOIN stock_moves AS move
       ON move.business_id = :business AND move.product_id = asked.value ->> 'productId'
         AND move.moved_at > asked.value ->> 'at'
     WHERE move.type IN ('ADJUSTMENT', 'OPENING')
       AND (move.millis > 0) = (asked.value ->> 'millis' > 0)
       AND (asked.value ->> 'batchId' IS NULL OR move.batch_id = asked.value ->> 'batchId')
       AND (:godownId IS NULL OR coalesce(move.godown_id, :godownId) = :godownId)
       AND (move.document_id IS NULL OR EXISTS (SELECT 1 FROM records
         WHERE business_id = :business AND kind = 'stockEntry' AND id = move.document_id))
     GROUP BY asked.key
     HAVING abs(sum(move.millis)) < 2 * abs(asked.value ->> 'millis')`,
    { asked: JSON.stringify(asked), godownId },
  )
}

/** It was for what the count has found: so it was there, or gone, by then, and nothing is corrected twice. */
export function datedBefore(shop: Shop, count: Saved<StockCount>): void {
  const { counted, godownId = null } = count
  for (const { key, moves } of enteredSince(shop, count, differencesOf(shop, count))) {
    const before = new Date(Date.parse(counted[key]?.countedAt ?? '') - 1).toISOString()
    shop.run(
      `UPDATE stock_moves SET moved_at = :before, godown_id = coalesce(godown_id, :godownId)
       WHERE business_id = :business AND id IN (SELECT value FROM json_each(:moves))`,
      { before, godownId, moves },
    )
  }
}
