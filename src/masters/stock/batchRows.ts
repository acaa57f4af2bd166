import type { StockBatch } from '../../sell/bill/rules/fefoPick'
import { batchesForProduct } from './client'
import { msSince } from '../../platform/msSince'

/** Goods come in while the counter is open: an older list may block what is on the shelf again. */
const FRESH_MS = 120_000

interface Kept {
  /** Null until the first answer, and after a failure. */
  rows: readonly StockBatch[] | null
  at: number
  reading: Promise<void> | null
}

const kept = new Map<string, Kept>()

/** The batches of an item, by its id on the server, as they were read last. */
export const cachedBatches = (serverId: string): readonly StockBatch[] | null =>
  kept.get(serverId)?.rows ?? null

/** Reads an item's batches unless that was just done. A failure leaves what is there. */
export async function loadBatches(serverId: string): Promise<void> {
  const entry = kept.get(serverId) ?? { rows: null, at: 0, reading: null }
  kept.set(serverId, entry)
  if (entry.rows && msSince(entry.at) < FRESH_MS) return
  entry.reading ??= batchesForProduct(serverId)
    .then(({ items }) => {
      entry.rows = items
      entry.at = Date.now()
    })
    .catch(() => {
      // Asked for again when the list changes.
    })
    .finally(() => {
      entry.reading = null
    })
  await entry.reading
}
