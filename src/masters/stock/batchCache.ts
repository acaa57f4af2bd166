import { isRecord } from '#/net/isRecord'
import { msSince } from '#/platform/msSince'
import type { StockBatch } from '#/sell/bill/rules/fefoPick'
import { eq } from '#/store/clauses'
import { database, invoices } from '#/store/database'
import { forgetWithShop } from '#/store/owner/shopMemory'
import { SYNC_PENDING } from '#/store/schema'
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
/** Items that were sold here since their batches were read. */
const sold = new Set<string>()
/** Counts the shops: what was asked for an earlier one is nobody's. */
let turn = 0

forgetWithShop(() => {
  turn++
  kept.clear()
  underWay.clear()
  sold.clear()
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
export const noteBatchesSold = (productServerId: string): void => void sold.add(productServerId)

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

const unsentBills = () => invoices.query(eq('sync_status', SYNC_PENDING), eq('deleted_at', null))

async function read(productServerId: string): Promise<readonly StockBatch[] | undefined> {
  const asked = turn
  await keptBatches(productServerId)
  try {
    // No answer knows of bills that are not sent.
    const isTold = sold.has(productServerId) && (await unsentBills().count()) === 0
    const { items } = await batchesForProduct(productServerId)
    if (isTold) sold.delete(productServerId)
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
  const isFresh = known && !sold.has(productServerId) && msSince(known.readAt) < FRESH_MS
  if (isFresh) return Promise.resolve(known.items)
  const asked = underWay.get(productServerId) ?? read(productServerId)
  underWay.set(productServerId, asked)
  return asked
}
