import type { Shop } from '../../frame/shop'

const LAST = 21

const middle = (values: readonly number[]): number | null =>
  values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)] ?? null

/** How many of an item leave at once, by the last times that it was sold. */
export function usualQuantity(shop: Shop, productId: string): number | null {
  const sold = shop.rows<{ millis: number }>(
    `SELECT -sum(millis) AS millis FROM stock_moves
     WHERE business_id = :business AND product_id = :productId AND type = 'SALE'
     GROUP BY document_id ORDER BY max(moved_at) DESC LIMIT :limit`,
    { productId, limit: LAST },
  )
  const millis = sold.length < 3 ? null : middle(sold.map((row) => row.millis))
  return millis === null ? null : millis / 1000
}
