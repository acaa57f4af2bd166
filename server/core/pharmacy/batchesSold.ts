import type { Shop } from '../../frame/shop'
import type { BillLine } from '../bills/price'

/**
 * From which batches a line was sold. The bill names the one that it began with: of two strips the second
 * may have come from the next pack, and both are called back.
 */
export function batchesSold(
  shop: Shop,
  billId: string,
  { productId, batchId, batchNo }: BillLine,
): string | null {
  if (!productId || !batchNo || batchId) return batchNo ?? null
  const taken = shop.rows<{ batchNo: string }>(
    `SELECT batch_no AS batchNo FROM stock_moves AS move
     JOIN stock_batches AS batch ON batch.id = move.batch_id
     WHERE move.business_id = :business AND document_id = :billId AND +move.product_id = :productId
     GROUP BY batch.id HAVING sum(millis) < 0 ORDER BY min(move.rowid)`,
    { billId, productId },
  )
  return [...new Set(taken.map((batch) => batch.batchNo))].join(', ') || batchNo
}
