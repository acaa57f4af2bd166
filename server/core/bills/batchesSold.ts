import type { Shop } from '../../frame/shop'
import type { Bill } from './bills'
import { challanOf } from './goods'
import type { BillLine } from './price'

type Sold = Pick<Bill, 'origin' | 'lines'>

/** From which batches a line was sold: of two strips the second may have come from the next pack. */
export function batchesSold(
  shop: Shop,
  bill: Pick<Bill, 'origin'> & { id: string },
  { productId, batchId, batchNo }: Pick<BillLine, 'productId' | 'batchId' | 'batchNo'>,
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

/** After the goods are taken: the lines name all batches that they came from, and each can be called back. */
export const withAllBatches = <Of extends Sold>(shop: Shop, id: string, bill: Of): Of => ({
  ...bill,
  lines: bill.lines.map((line) => ({
    ...line,
    batchNo: batchesSold(shop, { ...bill, id }, line),
  })),
})
