import { STOCK_REASONS } from '#/masters/stock/rules/stockReason'
import type { Shop } from '../../frame/shop'
import type { Days } from '../books/voucher'
import { ON_CHALLAN } from '../purchases/supplierChallans'

interface Gone {
  productId: string
  reason: string
  day: string
  millis: number
}

/**
 * What left the shelves without being sold, one row for each item of an entry. One line may leave from several batches;
 * what a cancelled entry took is back, and so is what a till turned out to have sold before a count missed it.
 */
export const goneUnsold = (shop: Shop, { from, to }: Days): Gone[] =>
  shop
    .rows<Omit<Gone, 'reason'> & { reason: string | null }>(
      `SELECT product_id AS productId, reason, max(moved_on) AS day, -sum(millis) AS millis
       FROM stock_moves
       WHERE business_id = :business AND type = 'ADJUSTMENT'
         AND reason IS NOT '${ON_CHALLAN}' AND moved_on BETWEEN :from AND :to
       GROUP BY product_id, reason, coalesce(document_id, id) HAVING sum(millis) < 0`,
      { from, to },
    )
    .map((row) => ({ ...row, reason: STOCK_REASONS.find((one) => one === row.reason) ?? 'OTHER' }))
