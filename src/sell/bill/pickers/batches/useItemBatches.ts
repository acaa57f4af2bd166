/*
 * Loads one item's batches and, while isOn, loads them again every FRESH_MS; otherwise it asks
 * keptBatches once.
 */
import { useEffect, useState } from 'react'
import type { StockBatch } from '#/sell/bill/rules/fefoPick'
import { cachedBatches, FRESH_MS, keptBatches, loadBatches } from '#/masters/stock/batchCache'

/** The batches of one item, kept fresh while they are in sight; undefined while nothing is known. */
export function useItemBatches(
  productServerId: string | null,
  isOn: boolean,
): readonly StockBatch[] | undefined {
  // The id is stored beside the items, so that the return below can tell batches of an earlier
  // product from those of the current one.
  const [read, setRead] = useState(() => ({
    id: productServerId,
    items: cachedBatches(productServerId),
  }))
  useEffect(() => {
    if (!productServerId) return undefined
    // Turned off on cleanup, so an answer that comes late is dropped.
    let isShown = true
    const load = async () => {
      const items = await (isOn ? loadBatches : keptBatches)(productServerId)
      if (isShown) setRead({ id: productServerId, items })
    }
    void load()
    const timer = isOn ? setInterval(() => void load(), FRESH_MS) : undefined
    return () => {
      isShown = false
      clearInterval(timer)
    }
  }, [productServerId, isOn])
  return read.id === productServerId ? read.items : cachedBatches(productServerId)
}
