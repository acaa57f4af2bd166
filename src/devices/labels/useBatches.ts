import { useRef } from 'react'
import { batchesForProduct } from '#/masters/stock/client'
import { firstFefoBatch, type LabelBatch } from '#/sell/bill/rules/labelLines'
import type { Product } from '#/store/records/Product'

/** The batch that the labels of an item speak of, asked for once while the screen is open. */
export function useBatches() {
  const known = useRef(new Map<string, LabelBatch | null>())
  return async (items: readonly Product[]): Promise<ReadonlyMap<string, LabelBatch | null>> => {
    const unknown = items.filter(({ id, tracksBatches }) => tracksBatches && !known.current.has(id))
    await Promise.all(
      unknown.map(async ({ id, serverId }) => {
        const { items: batches } = await batchesForProduct(serverId ?? id)
        known.current.set(id, firstFefoBatch(batches))
      }),
    )
    return known.current
  }
}
