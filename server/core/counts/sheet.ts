import { liesOnShelf } from '#/masters/items/rules/liesOnShelf'
import { lineKey, productOfKey, type CountedBatch } from '#/masters/stock/rules/countSheets'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { yetToLeave } from '../delivery/yetToLeave'
import { liveCategories } from '../items/categories'
import { placesOf } from '../stock/godowns'
import { besideStocked, type Product, products, stockedItems } from '../items/items'
import { batchesOf } from '../stock/pieces'
import { onHand, signedQuantity } from '../stock/stock'
import { costsToday } from '../stock/stockWorth'
import { counts, type StockCount } from './counts'
import { type Difference, differencesOf } from './differences'
import { enteredSince } from './enteredSince'

/** What the shop has of each item where the count is made, in thousandths. */
function stockIn(shop: Shop, { godownId }: StockCount): ReadonlyMap<string, number> {
  if (!godownId) return onHand(shop)
  return new Map([...placesOf(shop)].map(([id, places]) => [id, places.get(godownId) ?? 0]))
}

/** What a count is made of: read once for all counts of a list. */
interface Goods {
  items: readonly Saved<Product>[]
  stock: ReadonlyMap<string, number>
}

/**
 * A dish is cooked when it is ordered: nobody finds one on a shelf. What an article had before it got sizes is in the
 * books until somebody counts none of it: those goods are counted by their sizes, and would be there twice.
 */
function goodsOf(shop: Shop): Saved<Product>[] {
  const stock = onHand(shop)
  const undivided = besideStocked(shop).filter(
    ({ id, isActive }) => isActive && (stock.get(id) ?? 0) > 0,
  )
  return [...stockedItems(shop), ...undivided].filter(liesOnShelf)
}

/** A godown is counted by what it should have; whatever else is found there is added by its code. */
function coveredBy(shop: Shop, { categoryId, godownId }: StockCount, { items, stock }: Goods) {
  if (godownId) return items.filter(({ id }) => stock.get(id))
  if (!categoryId) return items
  const family = new Set([categoryId])
  for (const { id, parentId } of liveCategories(shop)) if (parentId === categoryId) family.add(id)
  return items.filter((item) => item.categoryId && family.has(item.categoryId))
}

const countedIds = ({ counted }: StockCount): ReadonlySet<string> =>
  new Set(Object.keys(counted).map(productOfKey))

function linesOf(shop: Shop, count: StockCount, goods: Goods): readonly Saved<Product>[] {
  const covered = coveredBy(shop, count, goods)
  const ids = new Set(covered.map(({ id }) => id))
  const beside = [...countedIds(count)].filter((id) => !ids.has(id))
  return [...covered, ...beside.flatMap((id) => products(shop).find(id) ?? [])]
}

/** The batches that are there to be counted, by their items. */
function batchesByItem(shop: Shop): ReadonlyMap<string, readonly CountedBatch[]> {
  const byItem = new Map<string, CountedBatch[]>()
  const rows = shop.rows<CountedBatch & { productId: string }>(
    `SELECT batch.product_id AS productId, batch.id AS batchId, batch_no AS batchNo,
       exp_date AS expDate
     FROM stock_batches AS batch JOIN stock_moves AS move
       ON move.business_id = batch.business_id AND move.product_id = batch.product_id
         AND move.batch_id = batch.id
     WHERE batch.business_id = :business GROUP BY batch.id HAVING sum(millis) > 0
     ORDER BY exp_date IS NULL, exp_date, batch.rowid`,
  )
  for (const { productId, ...batch } of rows) {
    byItem.set(productId, [...(byItem.get(productId) ?? []), batch])
  }
  return byItem
}

const sentCount = (count: Saved<StockCount>, lineCount: number) => {
  const { id, name, status, createdAt } = count
  return { id, name, status, createdAt, lineCount, countedCount: countedIds(count).size }
}

export function sentCounts(shop: Shop, listed: readonly Saved<StockCount>[]) {
  const items = goodsOf(shop)
  const none = new Map<string, number>()
  return listed.map((count) => {
    const stock = count.godownId ? stockIn(shop, count) : none
    return sentCount(count, linesOf(shop, count, { items, stock }).length)
  })
}

/** What a member is shown of a count: whoever cannot approve it counts without knowing the answer. */
export interface CountViewer {
  canPost: boolean
  showsCosts: boolean
}

/** The count with every item that it covers, and those that were found beside them. */
export function countSheet(shop: Shop, id: string, { canPost, showsCosts }: CountViewer) {
  const count = counts(shop).get(id)
  const stock = stockIn(shop, count)
  const items = linesOf(shop, count, { items: goodsOf(shop), stock })
  const differences = differencesOf(shop, count)
  const foundOf = Map.groupBy(differences.values(), ({ productId }) => productId)
  const leavesLater = yetToLeave(shop, count.godownId)
  const batches = count.godownId ? new Map<string, CountedBatch[]>() : batchesByItem(shop)
  const articles = new Map<string, string>()
  const articleOf = (parentId: string): string => {
    const name = articles.get(parentId) ?? products(shop).find(parentId)?.name ?? ''
    articles.set(parentId, name)
    return name
  }
  const costOf = canPost && showsCosts ? costsToday(shop) : () => null
  const articleOfSize = new Map(items.map((item) => [item.id, item.parentProductId]))
  const valueOf = ({ productId, millis }: Difference): number | null => {
    if (millis === 0) return 0
    const article = articleOfSize.get(productId)
    // A size that no bill has brought yet costs what its article did.
    const paise =
      costOf(productId, Math.abs(millis)) ?? (article ? costOf(article, Math.abs(millis)) : null)
    return paise === null ? null : Math.sign(millis) * paise
  }
  const lineOf = (item: Saved<Product>, batch: CountedBatch | null) => {
    const key = lineKey(item.id, batch?.batchId)
    const counted = count.counted[key]
    const difference = differences.get(key)
    // The count has found what homes got: it is billed.
    const isBilled = foundOf.get(item.id)?.every(({ away }) => away === 0)
    const now = batch ? null : (stock.get(item.id) ?? 0) - (isBilled ? 0 : leavesLater(item.id))
    const { parentProductId } = item
    return {
      productId: item.id,
      name: item.name,
      sku: item.sku ?? null,
      barcode: item.barcode ?? null,
      unit: item.unit,
      ...(parentProductId && {
        parentProductId,
        parentName: articleOf(parentProductId),
        variantSize: item['variantSize'],
        variantColour: item['variantColour'],
      }),
      ...(batch ?? { batches: batches.get(item.id) }),
      countedQty: counted?.countedQty ?? null,
      countedAt: counted?.countedAt ?? null,
      systemQty: canPost && now !== null ? signedQuantity(now) : null,
      systemQtyAtCount: canPost && difference ? signedQuantity(difference.held) : null,
      difference: canPost && difference ? signedQuantity(difference.millis) : null,
      differenceValuePaise: difference ? valueOf(difference) : null,
      postedDelta: count.posted[key] ?? null,
    }
  }
  const batchesCounted = Map.groupBy(
    [...differences.values()].filter(({ batchId }) => batchId),
    ({ productId }) => productId,
  )
  const countedBatches = (productId: string): CountedBatch[] => {
    const counted = batchesCounted.get(productId)
    if (!counted) return []
    const ids = counted.map(({ batchId }) => batchId)
    return batchesOf(shop, productId).filter(({ batchId }) => ids.includes(batchId))
  }
  const lines = items.flatMap((item) => [
    lineOf(item, null),
    ...countedBatches(item.id).map(({ batchId, batchNo, expDate }) =>
      lineOf(item, { batchId, batchNo, expDate }),
    ),
  ])
  const entered = canPost
    ? enteredSince(shop, count, differences).map(({ key }) => productOfKey(key))
    : []
  const sent = sentCount(count, items.length)
  const differing = [...differences.values()].filter(({ millis }) => millis !== 0)
  const values = differing.map(valueOf)
  const sum = (parts: (number | null)[]) =>
    parts.reduce<number>((all, part) => all + (part ?? 0), 0)
  const isShown = canPost && showsCosts
  return {
    count: sent,
    canPost,
    totals: {
      counted: sent.countedCount,
      lines: sent.lineCount,
      differing: canPost ? differing.length : null,
      shortageValuePaise: isShown ? -sum(values.filter((paise) => (paise ?? 0) < 0)) : null,
      excessValuePaise: isShown ? sum(values.filter((paise) => (paise ?? 0) > 0)) : null,
    },
    lines,
    enteredSince: [...new Set(entered)].flatMap((id) => products(shop).find(id)?.name ?? []),
  }
}
