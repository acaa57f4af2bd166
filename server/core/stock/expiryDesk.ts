import { indiaDay } from '#/billing/indiaDay'
import { daysLeft } from '#/masters/stock/rules/daysLeft'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Product, stockedItems } from '../items/items'
import { batchesOf } from './pieces'
import { onHand, signedMillis, signedQuantity } from './stock'

const DAY_MS = 86_400_000

interface Dated {
  key: string
  kind: 'batch' | 'item'
  batchNo: string | null
  expDate: string
  quantityInStock: string
}

/** The items of which a batch expires by the day: the others need not be looked at. */
const withBatchesBy = (shop: Shop, day: string): Set<string> =>
  new Set(
    shop
      .rows<{ product_id: string }>(
        `SELECT DISTINCT product_id FROM stock_batches
         WHERE business_id = :business AND exp_date <= :day`,
        { day },
      )
      .map((row) => row.product_id),
  )

const datedBatches = (shop: Shop, productId: string): Dated[] =>
  batchesOf(shop, productId).flatMap(({ batchId, batchNo, expDate, quantityInStock }) =>
    expDate ? { key: batchId, kind: 'batch', batchNo, expDate, quantityInStock } : [],
  )

/** The items of which something is left, by its own moves, in a batch that has expired. */
const withExpired = (shop: Shop, today: string): string[] =>
  shop
    .rows<{ product_id: string }>(
      `SELECT DISTINCT product_id FROM stock_batches AS batch
       WHERE business_id = :business AND exp_date < :today
         AND (SELECT sum(millis) FROM stock_moves
              WHERE business_id = :business AND product_id = batch.product_id
                AND batch_id = batch.id) > 0`,
      { today },
    )
    .map((row) => row.product_id)

/**
 * The stock of every item that ever moved, in thousandths, without its expired batches: they lie there until their
 * distributor takes them back, and nobody may sell them.
 */
export function unexpired(shop: Shop): Map<string, number> {
  const [stock, today] = [onHand(shop), indiaDay(shop.db.now())]
  for (const productId of withExpired(shop, today)) {
    const expired = datedBatches(shop, productId)
      .filter(({ expDate }) => expDate < today)
      .reduce((sum, one) => sum + Math.max(signedMillis(one.quantityInStock) ?? 0, 0), 0)
    stock.set(productId, (stock.get(productId) ?? 0) - expired)
  }
  return stock
}

function bestBefore({ id, tradeFields }: Saved<Product>, millis: number): Dated[] {
  const { expiryOn } = { ...(tradeFields as { expiryOn?: unknown } | undefined) }
  if (typeof expiryOn !== 'string') return []
  const quantityInStock = signedQuantity(millis)
  return [{ key: id, kind: 'item', batchNo: null, expDate: expiryOn, quantityInStock }]
}

/**
 * What is on the shelves and past its day, or will be within so many days; the earliest first. Batches, and
 * items that have a best-before day of their own.
 */
export function expiringGoods(shop: Shop, days: number) {
  const today = indiaDay(shop.db.now())
  const withBatches = withBatchesBy(shop, indiaDay(shop.db.now() + days * DAY_MS))
  const stock = onHand(shop)
  const datedOf = (item: Saved<Product>): Dated[] => [
    ...(withBatches.has(item.id) ? datedBatches(shop, item.id) : []),
    ...bestBefore(item, stock.get(item.id) ?? 0),
  ]
  return stockedItems(shop)
    .flatMap((item) =>
      datedOf(item).map((dated) => {
        const left = daysLeft(dated.expDate, today) ?? Infinity
        return { ...dated, item, expired: left < 0, daysLeft: left }
      }),
    )
    .filter((row) => row.daysLeft <= days && (signedMillis(row.quantityInStock) ?? 0) > 0)
    .sort((a, b) => a.daysLeft - b.daysLeft)
}
