import { indiaDay } from '#/billing/indiaDay'
import { sumOf } from '#/billing/sumOf'
import type { Shop } from '../../frame/shop'
import { isYearClosed } from '../books/closedYears'
import { editedAt } from '../changes/edits'
import { products } from '../items/items'
import { SCRAP, withScrap } from './ownScrap'
import { knownSince, MADE_HERE, withSweets } from './ownSweets'
import { onHandOf, type StockMove } from './stock'
import { type Average, averageOn, worthOf } from '../figures/averages'
import { broughtIn, openingStock, type ToBring } from '../figures/costs'

type Correction = Omit<ToBring, 'type'>

/** Whoever puts a number right has no other reason to give. */
const NO_REASON: readonly unknown[] = [undefined, null, '', 'OTHER']

/** Goods that were typed in, and what they stand in the books with. */
interface Typed extends Pick<Average, 'millis' | 'paise'>, Pick<StockMove, 'movedOn'> {
  reason: string | null
}

/** What is taken back of scrap was not earned, nor had the owner brought in sweets that were made here. */
const reasonOf = (shop: Shop, { reason, movedOn }: Typed) =>
  (reason === SCRAP || (reason === MADE_HERE && movedOn >= knownSince(shop))) && { reason }

/** What the books were told of an item besides what was sold, and came back. Quantities are thousandths. */
interface Told extends Typed, Pick<StockMove, 'type'> {
  movedAt: string
  hoursAgo: number
  documentId: string | null
  isCounted: 0 | 1
  /** Whether the owner brought it in, or took back what he had typed. */
  byOwner: 0 | 1
  /** Whether it went missing, or was found, without a reason. */
  isUnexplained: 0 | 1
  /** Whether none was sold since. */
  isUnsold: 0 | 1
}

/** The latest first. */
const toldOf = (shop: Shop, productId: string): Told[] =>
  shop.rows<Told>(
    `SELECT type, millis, cost_paise AS paise, reason, moved_on AS movedOn, moved_at AS movedAt,
       24 * (julianday(:now) - julianday(moved_at)) AS hoursAgo, document_id AS documentId,
       document_id IN (SELECT id FROM records
         WHERE business_id = :business AND kind = 'stockCount') AS isCounted, by_owner AS byOwner,
       type = 'ADJUSTMENT' AND by_owner = 0 AND coalesce(reason, 'OTHER') = 'OTHER' AS isUnexplained,
       moved_at > (SELECT coalesce(max(moved_at), '') FROM stock_moves
         WHERE business_id = :business AND product_id = :productId AND type = 'SALE') AS isUnsold
     FROM stock_moves
     WHERE business_id = :business AND product_id = :productId AND type NOT IN ('SALE', 'RETURN_IN')
     ORDER BY moved_at DESC, +rowid DESC`,
    { productId, now: new Date(shop.madeAt()).toISOString() },
  )

const millisOf = (told: readonly Told[], which: (one: Told) => unknown): number =>
  sumOf(told.filter(which), ({ millis }) => millis)

/**
 * The day on which an item got another unit, where a correction only says how many there are in that: 10 boxes are 120
 * pieces, and worth what they were. As goods found, or lost, they would stand in the profit with lakhs.
 */
function newUnitDay(shop: Shop, { productId, millis }: Correction, told: readonly Told[]) {
  const since = editedAt(shop, productId, 'unit')
  if (!since) return null
  const said = told.findLast(({ type, movedAt }) => type === 'OPENING' && movedAt >= since)
  const there = onHandOf(shop, productId)
  // No unit holds less than two of another one.
  const isOther = there + millis >= 2 * there || 2 * (there + millis) <= there
  const isMeant = said
    ? indiaDay(said.movedAt) === indiaDay(shop.madeAt())
    : isOther && told.some(({ movedAt }) => movedAt < since)
  const day = indiaDay(since)
  return isMeant && !isYearClosed(shop, day) ? day : null
}

/**
 * What was typed too high, where a correction says so. As goods lost it would stand in the profit, and its credit be
 * asked back.
 * - What somebody has just put in is taken back before any is sold. A count takes back only about all of it, or of what
 *   the last one found: many put in what came when they sit down to count, and a part that is missing went before.
 * - An opening stock is put right in its first month, where nothing else was told of the item.
 * - A nought too many is put right on any day: nine tenths of the most that was ever put in.
 * All else was stolen, broke, or was sold without a bill; and a kitchen has cooked with it.
 */
function typedTooHigh(
  shop: Shop,
  productId: string,
  told: readonly Told[],
  { taken, isCounted }: { taken: number; isCounted: boolean },
): Typed | undefined {
  const isForSale = products(shop).get(productId)['notForSale'] !== true
  const isOnlyOpened = told.every(({ type, millis }) => type === 'OPENING' && millis > 0)
  const typed = told.filter(({ byOwner, millis }) => byOwner && millis > 0)
  const most = Math.max(...typed.map(({ millis }) => millis))
  const lastCounted = told.find((one) => one.isCounted)
  return typed.find((one) => {
    const share = taken / one.millis
    const isNew = one.hoursAgo <= 3
    if (isNew && one.isUnsold && !isCounted && share <= 1) return true
    if (!isForSale) return false
    const isOpening = isOnlyOpened && one.hoursAgo <= 31 * 24 && share <= 1
    const isWhole = (isNew || one === lastCounted) && Math.abs(share - 1) <= 0.2
    const isNought = one.millis === most && Math.abs(share - 0.9) <= 0.02
    return isOpening || isWhole || isNought
  })
}

/** What was taken back as typed too high, and has not turned up since. */
const stillTakenBack = (told: readonly Told[]): number =>
  told.reduceRight((left, { byOwner, millis }) => (byOwner ? Math.max(0, left - millis) : left), 0)

/**
 * Whether what there is too much of had been missing before, or is a gain. Else the owner brought it in: what suppliers'
 * bills never brought, or not so much of it, comes in by hand, also on the page of its item. And what a count left out,
 * since it lay in the store, was no loss then.
 */
function isFound(told: readonly Told[], millis: number, isCounted: boolean): boolean {
  const last = told.find(({ type }) => type !== 'PURCHASE')
  const wasMissing = isCounted
    ? millisOf(told, ({ isUnexplained }) => isUnexplained) <= -millis
    : last?.isUnexplained === 1 && last.millis === -millis
  const isPutIn =
    stillTakenBack(told) >= millis || told.some(({ byOwner, hoursAgo }) => byOwner && hoursAgo <= 3)
  return wasMissing || (!isPutIn && millisOf(told, ({ type }) => type === 'PURCHASE') >= millis)
}

/**
 * The article whose stock a size has got: that is still to be divided among the sizes, or was just taken off it. Where
 * it was typed wrong, it is taken back, and is the opening stock of its sizes.
 */
function dividedArticle(shop: Shop, productId: string): string | null {
  const { parentProductId: article } = products(shop).get(productId)
  if (!article) return null
  const told = toldOf(shop, article)
  const left = onHandOf(shop, article)
  const isDivided =
    left > 0
      ? !typedTooHigh(shop, article, told, { taken: left, isCounted: false })
      : millisOf(told, ({ isUnexplained }) => isUnexplained) < 0
  return isDivided ? article : null
}

/**
 * Whether an item was there before the books knew of it: nobody has ever put right how much there is, and it never came
 * in, or came before the shop told the opening stock of anything.
 */
function wasThereBefore(shop: Shop, told: readonly Told[]): boolean {
  const first = told.findLast(({ millis }) => millis > 0)
  if (!first) return true
  if (told.some(({ reason }) => reason === SCRAP || reason === MADE_HERE)) return false
  if (told.some(({ type, isUnexplained }) => type === 'OPENING' || isUnexplained)) return false
  return !shop.row(
    // A count asks this of each item: by day alone it would read all that the owner ever brought in, each time.
    `SELECT 1 FROM stock_moves INDEXED BY stock_moves_opened
     WHERE business_id = :business AND type = 'OPENING'
       AND moved_on <= :movedOn AND moved_at <= :movedAt LIMIT 1`,
    { movedOn: first.movedOn, movedAt: first.movedAt },
  )
}

/**
 * A correction of what the books say is there. Of an item that was there before them they said nothing: what is found
 * is its opening stock, and no gain.
 * @param count the count that found it, which may correct itself later
 */
export function correction(shop: Shop, move: Correction, count: string | null = null): StockMove {
  const { productId, millis, movedOn, reason } = move
  const lostOrFound = { ...move, type: 'ADJUSTMENT' } as const
  if (!NO_REASON.includes(reason)) return lostOrFound
  const told = toldOf(shop, productId)
  // What a count has said that the owner brought in, or had typed wrong, it corrects in the same way.
  const said = told.find(({ byOwner, documentId }) => byOwner && count && documentId === count)
  if (said) {
    const costPaise = worthOf({ ...said, day: movedOn }, millis)
    return { ...move, ...reasonOf(shop, said), type: said.type, byOwner: 1, costPaise }
  }
  const changedOn = newUnitDay(shop, move, told)
  if (changedOn) {
    const isPriced = averageOn(shop, productId, changedOn) !== undefined
    const costPaise = isPriced ? 0 : null
    return { ...move, movedOn: changedOn, type: 'OPENING', byOwner: 1, costPaise }
  }
  if (millis > 0 && wasThereBefore(shop, told)) {
    const article = dividedArticle(shop, productId)
    if (!article) return openingStock(shop, withSweets(shop, move))
    const costPaise = worthOf(averageOn(shop, article, movedOn), millis)
    return { ...move, type: 'ADJUSTMENT', costPaise }
  }
  const isCounted = count !== null
  if (millis > 0) {
    return isFound(told, millis, isCounted)
      ? lostOrFound
      : broughtIn(shop, withSweets(shop, withScrap(shop, lostOrFound)))
  }
  const typed = typedTooHigh(shop, productId, told, { taken: -millis, isCounted })
  if (!typed) return lostOrFound
  const costPaise = worthOf({ ...typed, day: movedOn }, millis)
  return { ...move, ...reasonOf(shop, typed), type: 'OPENING', byOwner: 1, costPaise }
}
