import { millisToQtyString } from '../../src/billing/units'
import { indiaDay } from '../../src/billing/indiaDay'
import type { Saved } from '../frame/records'
import { refuse } from '../frame/refusal'
import type { Shop } from '../frame/shop'
import { checkYearOpen } from './books/closedYears'
import { products, stockedItems } from './items'
import { moveStock, onHandOf, signedMillis, signedQuantity } from './stock'

interface Counted {
  countedQty: string
  countedAt: string
  /** What the shop had of the item when it was counted. */
  systemQtyAtCount: string
}

interface StockCount {
  name: string
  status: 'OPEN' | 'POSTED' | 'CANCELLED'
  categoryId: string | null
  /** By the items' ids. */
  counted: Record<string, Counted>
  /** What posting corrected, by the items' ids. */
  posted: Record<string, string>
}

export const counts = (shop: Shop) => shop.records<StockCount>('stockCount', 'Stock count')

export function startCount(shop: Shop, name: string, categoryId: string | null) {
  const count = counts(shop).add({ name, status: 'OPEN', categoryId, counted: {}, posted: {} })
  return sentCount(shop, count)
}

const itemsOf = (shop: Shop, { categoryId }: StockCount) =>
  stockedItems(shop).filter((item) => !categoryId || item.categoryId === categoryId)

export function sentCount(shop: Shop, count: Saved<StockCount>) {
  const { id, name, status, counted, createdAt } = count
  return {
    id,
    name,
    status,
    createdAt,
    lineCount: itemsOf(shop, count).length,
    countedCount: Object.keys(counted).length,
  }
}

const minus = (a: string, b: string): string =>
  signedQuantity((signedMillis(a) ?? 0) - (signedMillis(b) ?? 0))

/** The count with every item that it covers, and those counted beside them. */
export function countSheet(shop: Shop, id: string) {
  const count = counts(shop).get(id)
  const covered = itemsOf(shop, count)
  const ids = new Set(covered.map((item) => item.id))
  const beside = Object.keys(count.counted)
    .filter((itemId) => !ids.has(itemId))
    .flatMap((itemId) => products(shop).find(itemId) ?? [])
  const lines = [...covered, ...beside].map((item) => {
    const counted = count.counted[item.id]
    const difference = counted ? minus(counted.countedQty, counted.systemQtyAtCount) : null
    return {
      productId: item.id,
      name: item.name,
      sku: item.sku ?? null,
      barcode: item.barcode ?? null,
      unit: item.unit,
      countedQty: counted?.countedQty ?? null,
      countedAt: counted?.countedAt ?? null,
      systemQty: signedQuantity(onHandOf(shop, item.id)),
      systemQtyAtCount: counted?.systemQtyAtCount ?? null,
      difference,
      postedDelta: count.posted[item.id] ?? null,
    }
  })
  const done = lines.filter(({ countedQty }) => countedQty !== null)
  return {
    count: sentCount(shop, count),
    canPost: true,
    totals: {
      counted: done.length,
      lines: lines.length,
      differing: done.filter(({ difference }) => difference !== '0').length,
    },
    lines,
  }
}

function openCount(shop: Shop, id: string) {
  const count = counts(shop).get(id)
  return count.status === 'OPEN'
    ? count
    : refuse(409, 'COUNT_CLOSED', 'That stock count is closed already.')
}

interface SentLine {
  productId: string
  countedQty: string | null
  countedAt?: string | undefined
}

export function saveCounted(shop: Shop, id: string, lines: readonly SentLine[]): void {
  const counted = { ...openCount(shop, id).counted }
  for (const { productId, countedQty, countedAt } of lines) {
    products(shop).get(productId)
    if (countedQty === null) {
      delete counted[productId]
      continue
    }
    const at = countedAt ?? new Date(shop.madeAt()).toISOString()
    // However late a bill is sent, its goods left when it was made.
    const then = onHandOf(shop, productId, { at })
    counted[productId] = {
      countedQty: millisToQtyString(signedMillis(countedQty) ?? 0),
      countedAt: at,
      systemQtyAtCount: signedQuantity(then),
    }
  }
  counts(shop).change(id, { counted })
}

/** Corrects the stock by what was missing or too much when it was counted. */
export function postCount(shop: Shop, id: string, reason: string | null) {
  const { name, counted } = openCount(shop, id)
  const movedOn = indiaDay(shop.madeAt())
  checkYearOpen(shop, movedOn)
  const posted: Record<string, string> = {}
  for (const [productId, { countedQty, systemQtyAtCount }] of Object.entries(counted)) {
    const delta = minus(countedQty, systemQtyAtCount)
    const millis = signedMillis(delta)
    if (!millis) continue
    moveStock(shop, { productId, type: 'ADJUSTMENT', millis, movedOn, reason, notes: name })
    posted[productId] = delta
  }
  counts(shop).change(id, { status: 'POSTED', posted })
  return { ...countSheet(shop, id), adjusted: Object.keys(posted).length, skipped: [] }
}

export const cancelCount = (shop: Shop, id: string): void => {
  counts(shop).change(openCount(shop, id).id, { status: 'CANCELLED' })
}
