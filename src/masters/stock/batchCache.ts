import { isRecord } from '#/net/isRecord'
import { msSince } from '#/platform/msSince'
import type { StockBatch } from '#/sell/bill/rules/fefoPick'
import { database } from '#/store/database'
import { forgetWithShop } from '#/store/owner/shopMemory'
import { batchesForProduct } from './client'

/** Goods come in while the counter is open: an older list may block what is on the shelf again. */
export const FRESH_MS = 120_000

/** Without a connection the phone has to know what expires, also after a restart. It goes with the shop. */
const KEPT_KEY = 'item_batches_v1.'

interface KeptBatches {
  items: readonly StockBatch[]
  readAt: number
}

const kept = new Map<string, KeptBatches>()
const underWay = new Map<string, Promise<readonly StockBatch[] | undefined>>()
/** Counts the shops: what was asked for an earlier one is nobody's. */
let turn = 0

forgetWithShop(() => {
  turn++
  kept.clear()
  underWay.clear()
})

const isKept = (value: unknown): value is KeptBatches =>
  isRecord(value) && Array.isArray(value['items']) && typeof value['readAt'] === 'number'

/** What is in memory, however long ago it was read; undefined for an item that never was. */
export const cachedBatches = (productServerId: string | null): readonly StockBatch[] | undefined =>
  productServerId ? kept.get(productServerId)?.items : undefined

/** How long ago the server told what is in memory. */
export const batchesAge = (productServerId: string): number =>
  msSince(kept.get(productServerId)?.readAt ?? Number.NEGATIVE_INFINITY)

/** The next pack may be of another batch, at another price: whoever asks for them again is told anew. */
export function noteBatchesSold(productServerId: string): void {
  const known = kept.get(productServerId)
  if (known) kept.set(productServerId, { ...known, readAt: Number.NEGATIVE_INFINITY })
}

/** What this phone knows, without asking the server. */
export async function keptBatches(
  productServerId: string,
): Promise<readonly StockBatch[] | undefined> {
  if (!kept.has(productServerId)) {
    const asked = turn
    try {
      const found: unknown = JSON.parse(
        (await database.kv.get(KEPT_KEY + productServerId)) ?? 'null',
      )
      // Read from the server meanwhile, it is newer.
      if (asked === turn && isKept(found) && !kept.has(productServerId)) {
        kept.set(productServerId, found)
      }
    } catch {
      // The server tells it again.
    }
  }
  return cachedBatches(productServerId)
}

async function read(productServerId: string): Promise<readonly StockBatch[] | undefined> {
  const asked = turn
  await keptBatches(productServerId)
  try {
    const { items } = await batchesForProduct(productServerId)
    const found = { items, readAt: Date.now() }
    if (!isKept(found)) return cachedBatches(productServerId)
    if (asked === turn) {
      kept.set(productServerId, found)
      await database.kv.set(KEPT_KEY + productServerId, JSON.stringify(found)).catch(() => {
        // It is in memory until the next start.
      })
    }
    return items
  } catch {
    return cachedBatches(productServerId)
  } finally {
    if (asked === turn) underWay.delete(productServerId)
  }
}

/** The item's batches, asked for anew when the list is older than two minutes. */
export function loadBatches(productServerId: string): Promise<readonly StockBatch[] | undefined> {
  const known = kept.get(productServerId)
  if (known && msSince(known.readAt) < FRESH_MS) return Promise.resolve(known.items)
  const asked = underWay.get(productServerId) ?? read(productServerId)
  underWay.set(productServerId, asked)
  return asked
}
