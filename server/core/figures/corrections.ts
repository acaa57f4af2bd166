import { indiaDay } from '#/billing/indiaDay'
import type { Shop } from '../../frame/shop'
import { isYearClosed } from '../books/closedYears'
import { editedAt } from '../changes/edits'
import { products } from '../items/items'
import { onHandOf, type StockMove } from '../stock/stock'
import { type Average, averageOn, worthOf } from './averages'
import { broughtIn, openingStock, type ToBring } from './costs'

type Correction = Omit<ToBring, 'type'>

/** Whoever puts a number right has no other reason to give. */
const NO_REASON: readonly unknown[] = [undefined, null, '', 'OTHER']

/**
 * The day on which an item got another unit, where a correction only says how many there are in that: 10 boxes are 120
 * pieces, and worth what they were. As goods found, or lost, they would stand in the profit with lakhs.
 */
function newUnitDay(shop: Shop, { productId, millis }: Correction): string | null {
  const since = editedAt(shop, productId, 'unit')
  if (!since) return null
  const { before, saidAt } = shop.row<{ before: number; saidAt: string | null }>(
    `SELECT coalesce(sum(millis) FILTER (WHERE moved_at < :since), 0) AS before,
       min(moved_at) FILTER (WHERE moved_at >= :since AND type = 'OPENING') AS saidAt
     FROM stock_moves WHERE business_id = :business AND product_id = :productId`,
    { productId, since },
  )!
  const there = onHandOf(shop, productId)
  // No unit holds less than two of another one.
  const isOther = there + millis >= 2 * there || 2 * (there + millis) <= there
  const isMeant = saidAt ? indiaDay(saidAt) === indiaDay(shop.madeAt()) : before > 0 && isOther
  const day = indiaDay(since)
  return isMeant && !isYearClosed(shop, day) ? day : null
}

/** Goods that were typed in, and what they stand in the books with. */
type Typed = Pick<Average, 'millis' | 'paise'>

/** What the books know of an item whose number is put right. Quantities are thousandths. */
interface Known {
  /** Else the shop uses it up, as flour. */
  isForSale: boolean
  /** What came with suppliers' bills. */
  bought: number
  /** What the shop began with, where that was typed in the last month. */
  opened: number
  openedPaise: number | null
  /** What came otherwise. */
  added: number
  /** How often its number was put right before. */
  corrections: number
  /** What went missing, and was not found again. */
  missing: number
  /** How much of that, where it is the last that happened besides sales and purchases. */
  justMissing: number
  /** What the owner has just put in without a bill, and on which day in the books. */
  entered: number
  enteredPaise: number | null
  enteredOn: string | null
  /** Whether one of those entries is just what is taken off. */
  isEntry: number
  /** Whether any was sold since the first of them. */
  isSold: number | null
}

const UNEXPLAINED = "type = 'ADJUSTMENT' AND by_owner = 0 AND coalesce(reason, 'OTHER') = 'OTHER'"
const ENTERED = "moved_at >= :justNow AND by_owner = 1 AND (millis > 0 OR type = 'OPENING')"
const OPENED = "type = 'OPENING' AND moved_at >= :monthAgo"

const ago = (shop: Shop, hours: number): string =>
  new Date(shop.madeAt() - hours * 3_600_000).toISOString()

/** @param count the count that puts it right, which may correct itself later */
const knownOf = (shop: Shop, productId: string, millis: number, count: string | null): Known => ({
  isForSale: products(shop).get(productId)['notForSale'] !== true,
  ...shop.row<Omit<Known, 'isForSale'>>(
    `SELECT coalesce(sum(millis) FILTER (WHERE type = 'PURCHASE'), 0) AS bought,
       coalesce(sum(millis) FILTER (WHERE ${OPENED}), 0) AS opened,
       sum(cost_paise) FILTER (WHERE ${OPENED}) AS openedPaise,
       coalesce(sum(millis) FILTER (WHERE type = 'ADJUSTMENT' AND millis > 0), 0) AS added,
       count(*) FILTER (WHERE moved_at < :justNow AND isOther
         AND (${UNEXPLAINED} OR type = 'OPENING' AND millis < 0)) AS corrections,
       coalesce(-sum(millis) FILTER (WHERE ${UNEXPLAINED}), 0) AS missing,
       (SELECT iif(${UNEXPLAINED}, -millis, 0) FROM stock_moves
        WHERE business_id = :business AND product_id = :productId AND type NOT IN ('SALE', 'PURCHASE')
        ORDER BY moved_at DESC, +rowid DESC LIMIT 1) AS justMissing,
       coalesce(sum(millis) FILTER (WHERE ${ENTERED}), 0) AS entered,
       sum(cost_paise) FILTER (WHERE ${ENTERED}) AS enteredPaise,
       max(moved_on) FILTER (WHERE ${ENTERED}) AS enteredOn,
       count(*) FILTER (WHERE ${ENTERED} AND millis = -:millis) AS isEntry,
       max(moved_at) FILTER (WHERE type = 'SALE') >= min(moved_at) FILTER (WHERE ${ENTERED}) AS isSold
     FROM (SELECT *, :count IS NULL OR document_id IS NOT :count AS isOther FROM stock_moves
       WHERE business_id = :business AND product_id = :productId)`,
    { productId, millis, count, justNow: ago(shop, 3), monthAgo: ago(shop, 31 * 24) },
  )!,
})

/**
 * What was typed too high, where a correction says so. As goods lost it would stand in the profit, and its credit be
 * asked back.
 * - An opening stock of what the shop sells is put right once, in its first month, by more than has come in besides.
 *   What is missing later was stolen, broke, or was sold without a bill.
 * - What somebody has just put in is taken back before any of it was sold, or whole, or nearly so. By the evening a
 *   kitchen has cooked with it, and vegetables are thrown away. Many type what came only when they sit down to count:
 *   a part that the count misses went before.
 */
function typedTooHigh(known: Known, taken: number, isCounted: boolean): Typed | null {
  const { isForSale, opened, entered, bought, added } = known
  const isFirst = isForSale && known.corrections === 0
  if (isFirst && opened >= taken && taken > bought + added) {
    return { millis: opened, paise: known.openedPaise }
  }
  const isTakenBack = (!isCounted && !known.isSold) || known.isEntry || taken >= entered * 0.8
  return entered >= taken && isTakenBack ? { millis: entered, paise: known.enteredPaise } : null
}

/** What the last count that had the owner bring some in has found, unless a number was put right since. */
const foundLast = (shop: Shop, productId: string): Typed | undefined =>
  shop.row<Typed>(
    `SELECT millis, paise FROM (
       SELECT millis, cost_paise AS paise, document_id IN (
         SELECT id FROM records WHERE business_id = :business AND kind = 'stockCount') AS isCounted
       FROM stock_moves
       WHERE business_id = :business AND product_id = :productId AND by_owner = 1
         AND (type = 'OPENING' OR isCounted)
       ORDER BY moved_at DESC, +rowid DESC LIMIT 1)
     WHERE isCounted AND millis > 0`,
    { productId },
  )

/**
 * The most that somebody ever put in by hand, where nine tenths of it were never there: it had a nought too many. Or
 * nothing of it was, where never half as much was put in otherwise; but an opening stock may be sold out without bills.
 */
function neverThere(shop: Shop, productId: string, taken: number): Typed | undefined {
  const [most, next] = shop.rows<Typed & Pick<StockMove, 'type'>>(
    `SELECT type, millis, cost_paise AS paise FROM stock_moves
     WHERE business_id = :business AND product_id = :productId AND by_owner = 1
     ORDER BY millis DESC LIMIT 2`,
    { productId },
  )
  if (!most) return undefined
  const share = taken / most.millis
  const isFarMost = next !== undefined && most.millis >= 2 * next.millis
  const isAll = isFarMost && most.type !== 'OPENING' && Math.abs(share - 1) <= 0.02
  return isAll || Math.abs(share - 0.9) <= 0.02 ? most : undefined
}

/**
 * The same on any later day. What is missing of an article may be there in its sizes, and a kitchen uses its goods up.
 */
function wrongBefore(shop: Shop, productId: string, taken: number): Typed | null {
  const found = foundLast(shop, productId)
  const isAsFound = found && Math.abs(found.millis - taken) <= found.millis * 0.2
  const wrong = isAsFound ? found : neverThere(shop, productId, taken)
  if (!wrong || products(shop).get(productId)['notForSale'] === true) return null
  const sizes = products(shop).list({ where: { parentProductId: productId }, limit: 1 })
  return sizes.length === 0 ? wrong : null
}

/**
 * Whether what there is too much of had been missing before, or is a gain. Else the owner brought it in: what suppliers'
 * bills never brought, or not so much of it, comes in by hand, also on the page of its item.
 */
function isFound(known: Known, millis: number, isCounted: boolean): boolean {
  const { isForSale, missing, justMissing, bought, enteredOn } = known
  const wasMissing = isCounted ? missing >= millis : isForSale && justMissing === millis
  return wasMissing || (bought >= millis && enteredOn === null)
}

/**
 * The article whose stock a size has got: that is still to be divided among the sizes, or was just taken off it. Where
 * it was typed wrong, it is taken back, and is the opening stock of its sizes.
 */
function dividedArticle(shop: Shop, productId: string): string | null {
  const { parentProductId } = products(shop).get(productId)
  if (!parentProductId) return null
  const left = onHandOf(shop, parentProductId)
  const known = knownOf(shop, parentProductId, -left, null)
  const isDivided = left > 0 ? !typedTooHigh(known, left, false) : known.missing > 0
  return isDivided ? parentProductId : null
}

/**
 * Whether an item was there before the books knew of it: nobody has ever put right how much there is, and it never came
 * in, or some of it left before it did, or it came before the shop told the opening stock of anything.
 * @param count the count that asks: what it has found says nothing, but what it missed may turn out to be there
 */
function wasThereBefore(shop: Shop, productId: string, count: string | null): boolean {
  const { cameOn, isKnown } = shop.row<{ cameOn: string | null; isKnown: 0 | 1 | null }>(
    `SELECT min(moved_on) FILTER (WHERE millis > 0 AND type IN ('OPENING', 'PURCHASE', 'ADJUSTMENT')) AS cameOn,
       max(type = 'OPENING' OR ${UNEXPLAINED}) AS isKnown
     FROM stock_moves
     WHERE business_id = :business AND product_id = :productId
       AND (millis < 0 OR :count IS NULL OR document_id IS NOT :count)`,
    { productId, count },
  )!
  if (cameOn === null || isKnown) return cameOn === null
  const { isNew } = shop.row<{ isNew: 0 | 1 }>(
    `SELECT (SELECT coalesce(sum(millis), 0) FROM stock_moves
         WHERE business_id = :business AND product_id = :productId AND moved_on < :cameOn) >= 0
       AND EXISTS (SELECT 1 FROM stock_moves
         WHERE business_id = :business AND by_owner = 1 AND type = 'OPENING' AND moved_on <= :cameOn
           AND (:count IS NULL OR document_id IS NOT :count)) AS isNew`,
    { productId, cameOn, count },
  )!
  return !isNew
}

/** What a count has said that the owner brought in, or had typed wrong: it corrects itself in the same way. */
const saidBy = (shop: Shop, { productId, reason = null }: Correction, count: string) =>
  shop.row<Typed & Pick<StockMove, 'type'>>(
    `SELECT type, millis, cost_paise AS paise FROM stock_moves
     WHERE business_id = :business AND product_id = :productId
       AND by_owner = 1 AND document_id = :count AND reason IS :reason LIMIT 1`,
    { productId, count, reason },
  )

/**
 * A correction of what the books say is there. Of an item that was there before them they said nothing: what is found
 * is its opening stock, and no gain.
 * @param count the count that found it, which may correct itself later
 */
export function correction(shop: Shop, move: Correction, count: string | null = null): StockMove {
  const { productId, millis, reason } = move
  const said = count === null ? undefined : saidBy(shop, move, count)
  if (said) {
    const costPaise = worthOf({ ...said, day: move.movedOn }, millis)
    return { ...move, type: said.type, byOwner: 1, costPaise }
  }
  const lostOrFound = { ...move, type: 'ADJUSTMENT' } as const
  if (!NO_REASON.includes(reason)) return lostOrFound
  const changedOn = newUnitDay(shop, move)
  if (changedOn) {
    const isPriced = averageOn(shop, productId, changedOn) !== undefined
    const costPaise = isPriced ? 0 : null
    return { ...move, movedOn: changedOn, type: 'OPENING', byOwner: 1, costPaise }
  }
  if (millis > 0 && wasThereBefore(shop, productId, count)) {
    const article = dividedArticle(shop, productId)
    if (!article) return openingStock(shop, move)
    const costPaise = worthOf(averageOn(shop, article, move.movedOn), millis)
    return { ...move, type: 'ADJUSTMENT', costPaise }
  }
  const known = knownOf(shop, productId, millis, count)
  const { enteredOn } = known
  const isCounted = count !== null
  const movedOn = enteredOn && !isYearClosed(shop, enteredOn) ? enteredOn : move.movedOn
  if (millis > 0) {
    const isGain = isFound(known, millis, isCounted)
    return isGain ? lostOrFound : broughtIn(shop, { ...lostOrFound, movedOn })
  }
  const typed = typedTooHigh(known, -millis, isCounted) ?? wrongBefore(shop, productId, -millis)
  if (!typed) return lostOrFound
  const costPaise = worthOf({ ...typed, day: movedOn }, millis)
  return { ...move, movedOn, type: 'OPENING', byOwner: 1, costPaise }
}
