import { indiaDay, startOfDay } from '#/billing/indiaDay'
import type { Shop } from '../../frame/shop'
import { isYearClosed } from '../books/closedYears'
import { editedAt } from '../changes/edits'
import { products } from '../items/items'
import { onHandOf, type StockMove } from '../stock/stock'
import { averageOn, worthOf } from './averages'
import { openingStock, type ToBring } from './costs'

/** Whoever puts a number right has no other reason to give. */
const NO_REASON: readonly unknown[] = [undefined, null, '', 'OTHER']

/**
 * The day on which an item got another unit, where a correction only says how many there are in that: 10 boxes are 120
 * pieces, and worth what they were. As goods found, or lost, they would stand in the profit with lakhs.
 */
function newUnitDay(
  shop: Shop,
  { productId, millis, reason }: Pick<ToBring, 'productId' | 'millis' | 'reason'>,
): string | null {
  const since = editedAt(shop, productId, 'unit')
  if (!since || !NO_REASON.includes(reason)) return null
  const { before, saidAt } = shop.row<{ before: number; saidAt: string | null }>(
    `SELECT coalesce(sum(millis) FILTER (WHERE moved_at < :since), 0) AS before,
       min(moved_at) FILTER (WHERE moved_at >= :since AND type = 'OPENING') AS saidAt
     FROM stock_moves WHERE business_id = :business AND product_id = :productId`,
    { productId, since },
  )!
  const there = onHandOf(shop, productId)
  const isOther = there + millis >= 2 * there || 2 * (there + millis) <= there
  const isMeant = saidAt ? indiaDay(saidAt) === indiaDay(shop.madeAt()) : before > 0 && isOther
  const day = indiaDay(since)
  return isMeant && !isYearClosed(shop, day) ? day : null
}

const startOfToday = (shop: Shop): string =>
  new Date(startOfDay(indiaDay(shop.madeAt()))).toISOString()

/**
 * The article whose stock a size has got: that is still to be divided among the sizes, or was just taken off it. What
 * was brought in today is taken back by `quantityTypedWrong`, but for a count, and is the opening stock of its sizes.
 */
function dividedArticle(shop: Shop, productId: string, isCounted: boolean): string | null {
  const { parentProductId } = products(shop).get(productId)
  if (!parentProductId) return null
  const { left, taken } = shop.row<{ left: number; taken: number }>(
    `SELECT coalesce(sum(millis) FILTER (
         WHERE :isCounted OR moved_at < :today OR type <> 'OPENING' AND by_owner = 0), 0) AS left,
       count(*) FILTER (WHERE type = 'ADJUSTMENT' AND millis < 0 AND reason IS NULL) AS taken
     FROM stock_moves WHERE business_id = :business AND product_id = :parentProductId`,
    { parentProductId, today: startOfToday(shop), isCounted: Number(isCounted) },
  )!
  return left > 0 || taken > 0 ? parentProductId : null
}

/**
 * Whether an item was there before the books knew of it: it never came in, or some of it left before it did, and nobody
 * has ever put right how much there is.
 * @param count the count that asks, whose own corrections say nothing
 */
function wasThereBefore(shop: Shop, productId: string, count: string | null): boolean {
  const { cameOn, isKnown } = shop.row<{ cameOn: string | null; isKnown: 0 | 1 | null }>(
    `SELECT min(moved_on) AS cameOn,
       max(type = 'OPENING' OR type = 'ADJUSTMENT' AND by_owner = 0) AS isKnown
     FROM stock_moves
     WHERE business_id = :business AND product_id = :productId AND millis > 0
       AND type IN ('OPENING', 'PURCHASE', 'ADJUSTMENT') AND (:count IS NULL OR notes IS NOT :count)`,
    { productId, count },
  )!
  if (cameOn === null || isKnown) return cameOn === null
  const before = shop.row<{ millis: number | null }>(
    `SELECT sum(millis) AS millis FROM stock_moves
     WHERE business_id = :business AND product_id = :productId AND moved_on < :cameOn`,
    { productId, cameOn },
  )
  return (before?.millis ?? 0) < 0
}

/**
 * A correction of what the books say is there. Of an item that was there before them they said nothing: what is found
 * is its opening stock, and no gain.
 * @param count the count that found it, which may correct itself later
 */
export function correction(
  shop: Shop,
  move: Omit<ToBring, 'type'>,
  count: string | null = null,
): StockMove {
  const { productId, millis } = move
  const isOpening =
    millis > 0
      ? wasThereBefore(shop, productId, count)
      : shop.row(
          `SELECT 1 FROM stock_moves
           WHERE business_id = :business AND product_id = :productId
             AND type = 'OPENING' AND notes = :count LIMIT 1`,
          { productId, count },
        ) !== undefined
  const article = isOpening && millis > 0 ? dividedArticle(shop, productId, count !== null) : null
  if (article) {
    const costPaise = worthOf(averageOn(shop, article, move.movedOn), move.millis)
    return { ...move, type: 'ADJUSTMENT', costPaise }
  }
  if (isOpening) return openingStock(shop, move)
  const movedOn = newUnitDay(shop, move)
  if (!movedOn) return { ...move, type: 'ADJUSTMENT' }
  const isPriced = averageOn(shop, move.productId, movedOn) !== undefined
  return { ...move, movedOn, type: 'OPENING', byOwner: 1, costPaise: isPriced ? 0 : null }
}

/**
 * The day of what the owner has brought in by entries of today, where a correction says that a number was typed wrong:
 * it at least doubles them, takes back one that was typed twice, or leaves half of an opening stock or less. As goods
 * lost, it would stand in the profit, and its credit be asked back. Of vegetables that came in the morning half may
 * well be thrown away in the evening.
 */
export function quantityTypedWrong(
  shop: Shop,
  { productId, millis, reason }: Pick<ToBring, 'productId' | 'millis' | 'reason'>,
): string | null {
  const entries = shop.rows<Pick<StockMove, 'type' | 'millis' | 'movedOn'>>(
    `SELECT type, millis, moved_on AS movedOn FROM stock_moves
     WHERE business_id = :business AND product_id = :productId AND moved_at >= :since
       AND (type = 'OPENING' OR by_owner = 1 AND millis > 0) ORDER BY moved_on`,
    { productId, since: startOfToday(shop) },
  )
  const typed = entries.reduce((sum, entry) => sum + entry.millis, 0)
  const day = entries.at(-1)?.movedOn
  if (!day || typed <= 0 || typed + millis < 0 || !NO_REASON.includes(reason)) return null
  if (newUnitDay(shop, { productId, millis, reason })) return null
  const isOpening = entries.every(({ type }) => type === 'OPENING')
  const isWrong =
    millis >= typed ||
    -millis >= typed * (isOpening ? 0.5 : 0.8) ||
    entries.some((entry) => entry.millis === -millis)
  return isWrong && !isYearClosed(shop, day) ? day : null
}
