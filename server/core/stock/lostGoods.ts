import { STOCK_REASONS } from '#/masters/stock/rules/stockReason'
import type { Shop } from '../../frame/shop'
import type { Days } from '../books/voucher'
import { ON_CHALLAN } from '../purchases/supplierChallans'
import { kitchenGoods, suppliesOfWork } from './kitchenGoods'
import { IS_SOLD } from './soldMoves'

interface Gone {
  productId: string
  reason: string
  day: string
  millis: number
}

/** Goods that the shop uses up itself may go there on a challan, which nobody is billed for. */
const USED_UP = `type = 'SALE' AND NOT (${IS_SOLD}) AND document_id IN (
  SELECT id FROM records WHERE business_id = :business AND kind = 'deliveryChallan'
    AND json_extract(data, '$.reason') = 'OWN_USE')`

/** What a count, or somebody who looked, missed or found without a reason. */
const UNEXPLAINED = "type = 'ADJUSTMENT' AND reason IS NULL AND by_owner = 0"

/** What is missing of an article may be there in its sizes. */
const ARTICLE = `coalesce((SELECT json_extract(data, '$.parentProductId') FROM records
  WHERE business_id = :business AND kind = 'product' AND id = product_id), product_id)`

/**
 * What left the shelves without being sold, one row for each item of an entry. One line may leave from several batches;
 * what a cancelled entry took is back, and so is what a till turned out to have sold before a count missed it. What was
 * missed in one godown and found in another, or counted wrong and then right, is not gone, and no credit is owed for it.
 */
export function goneUnsold(shop: Shop, { from, to }: Days): Gone[] {
  const rows = shop.rows<Omit<Gone, 'reason'> & { reason: string | null }>(
    `SELECT max(product_id) FILTER (WHERE millis < 0) AS productId,
         iif(type = 'SALE', 'OWN_USE', reason) AS reason,
         max(moved_on) FILTER (WHERE millis < 0) AS day, -sum(millis) AS millis
       FROM stock_moves
       WHERE business_id = :business AND moved_on BETWEEN :from AND :to
         AND (type = 'ADJUSTMENT' AND reason IS NOT '${ON_CHALLAN}' OR ${USED_UP})
       GROUP BY iif(${UNEXPLAINED}, ${ARTICLE}, product_id), reason,
         iif(${UNEXPLAINED}, '', coalesce(document_id, id)) HAVING sum(millis) < 0`,
    { from, to },
  )
  // Nothing but a count takes out what was cooked: that was no loss.
  const cooked = rows.some(({ reason }) => reason === null) ? kitchenGoods(shop, to) : new Map()
  // Nor is the soap that a laundry has washed with, whatever it is called by whoever takes it out.
  const isUsed = ({ reason }: (typeof rows)[number]) => reason === null || reason === 'OWN_USE'
  const supplies = rows.some(isUsed) ? suppliesOfWork(shop, to) : new Set()
  const reasonOf = (row: (typeof rows)[number]) => {
    const { productId, reason } = row
    if (isUsed(row) && supplies.has(productId)) return 'USED_IN_JOB'
    return reason === null && cooked.has(productId) ? 'PRODUCTION' : reason
  }
  return rows.map((row) => ({
    ...row,
    reason: STOCK_REASONS.find((one) => one === reasonOf(row)) ?? 'OTHER',
  }))
}
