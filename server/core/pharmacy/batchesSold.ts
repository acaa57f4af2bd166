import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import { challanOf } from '../bills/goods'
import type { BillLine } from '../bills/price'

/**
 * From which batches a line was sold. The bill names the one that it began with: of two strips the second
 * may have come from the next pack, and both are called back.
 */
export function batchesSold(
  shop: Shop,
  bill: Saved<Bill>,
  { productId, batchId, batchNo }: BillLine,
): string | null {
  if (!productId || !batchNo || batchId) return batchNo ?? null
  const taken = shop.rows<{ batchNo: string }>(
    `SELECT batch_no AS batchNo FROM stock_moves AS move
     JOIN stock_batches AS batch ON batch.id = move.batch_id
     WHERE move.business_id = :business AND +move.product_id = :productId
       AND document_id IN (SELECT value FROM json_each(:documents))
     GROUP BY batch.id HAVING sum(millis) < 0 ORDER BY min(move.rowid)`,
    { productId, documents: JSON.stringify([bill.id, ...challanOf(shop, bill.id, bill)]) },
  )
  return [...new Set(taken.map((batch) => batch.batchNo))].join(', ') || batchNo
}
