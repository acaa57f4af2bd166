import type { Shop } from '../../frame/shop'
import { correction } from './corrections'
import { broughtIn } from '../figures/costs'
import type { StockMove } from './stock'

/** Goods that are made into something else, or come back as they went: neither is a loss, nor is the return a gain. */
const FOR_NOW: readonly string[] = ['KARIGAR', 'HALLMARK', 'MELTED', 'ON_APPROVAL']

export const isForNow = (reason: string | null | undefined): boolean =>
  FOR_NOW.includes(reason ?? '')

/** How much of an item is away so, in thousandths. What came in while nothing was away is no return. */
const awayMillis = (shop: Shop, productId: string): number =>
  shop
    .rows<{ millis: number }>(
      `SELECT millis FROM stock_moves
       WHERE business_id = :business AND product_id = :productId AND by_owner = 1 AND type = 'ADJUSTMENT'
         AND (millis > 0 OR reason IN (SELECT value FROM json_each(:forNow)))
       ORDER BY moved_at, rowid`,
      { productId, forNow: JSON.stringify(FOR_NOW) },
    )
    .reduce((away, { millis }) => Math.max(0, away - millis), 0)

/** What somebody takes off the shelves by hand. */
export const takenOff = (shop: Shop, move: Parameters<typeof correction>[1]): StockMove => ({
  ...correction(shop, move),
  ...(isForNow(move.reason) && { byOwner: 1 }),
})

/** A correction that somebody types on the page of an item. Nobody is asked whether what is there again had been away. */
export function typedCorrection(shop: Shop, move: Parameters<typeof correction>[1]): StockMove[] {
  const { productId, millis } = move
  if (millis < 0) return [takenOff(shop, move)]
  const back = Math.min(millis, awayMillis(shop, productId))
  return [
    ...(back > 0 ? [broughtIn(shop, { ...move, type: 'ADJUSTMENT', millis: back })] : []),
    ...(back < millis ? [correction(shop, { ...move, millis: millis - back })] : []),
  ]
}
