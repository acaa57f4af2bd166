import { batchesForProduct } from './client'
import { forgetWithShop } from '../../store/owner/shopMemory'
import type { StockBatch } from '../../sell/bill/rules/fefoPick'
import { msSince } from '../../platform/msSince'

/** Goods come in while the counter is open: an older list may block what is on the shelf again. */
export const FRESH_MS = 120_000

interface KeptBatches {
  items: readonly StockBatch[]
  readAt: number
}

const kept = new Map<string, KeptBatches>()
const underWay = new Map<string, Promise<readonly StockBatch[] | undefined>>()

forgetWithShop(() => {
  kept.clear()
  underWay.clear()
})

/** What was read last, however long ago; undefined for an item that never was. */
export const cachedBatches = (productServerId: string | null): readonly StockBatch[] | undefined =>
  productServerId ? kept.get(productServerId)?.items : undefined

async function read(productServerId: string): Promise<readonly StockBatch[] | undefined> {
  try {
    const { items } = await batchesForProduct(productServerId)
    // An answer for a shop that was left meanwhile is nobody's.
    if (underWay.has(productServerId)) kept.set(productServerId, { items, readAt: Date.now() })
    return items
  } catch {
    return cachedBatches(productServerId)
  } finally {
    underWay.delete(productServerId)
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
