/*
 * Keeps a map of batch lists for the products on a bill that track batches. Online, a timer starts
 * a new round every FRESH_MS and each list is loaded once a round; offline, the kept lists are
 * used and no timer runs.
 */
import { useEffect, useRef, useState } from 'react'
import type { BillRow } from '../draft/BillDraft'
import { FRESH_MS, keptBatches, loadBatches } from '#/masters/stock/batchCache'
import type { StockBatch } from '../rules/fefoPick'

type Batches = ReadonlyMap<string, readonly StockBatch[]>

/** The batches of what the bill sells, by the item's id on this phone. */
export function useBatches(rows: readonly BillRow[], online: boolean): Batches {
  const [batches, setBatches] = useState<Batches>(new Map())
  /** In which round each list was read last. */
  const readIn = useRef(new Map<string, number>())
  const [round, setRound] = useState(0)
  const items = rows.flatMap(({ product }) =>
    product?.tracksBatches && product.serverId ? [[product.id, product.serverId]] : [],
  )
  // The array is new on every render, but its text is equal while the items are, so the effects
  // below do not run again for a changed quantity.
  const wanted = JSON.stringify(items)

  useEffect(() => {
    if (!online || wanted === '[]') return undefined
    const timer = setInterval(() => setRound((now) => now + 1), FRESH_MS)
    return () => clearInterval(timer)
  }, [wanted, online])

  useEffect(() => {
    const take = (id: string, list: readonly StockBatch[] | undefined) => {
      if (list) setBatches((known) => new Map(known).set(id, list))
    }
    for (const [id, serverId] of JSON.parse(wanted) as [string, string][]) {
      if (!online) void keptBatches(serverId).then((list) => take(id, list))
      else if (readIn.current.get(id) !== round) {
        // Marked before the answer arrives, so that adding another item in the same round does not
        // load this one twice.
        readIn.current.set(id, round)
        void loadBatches(serverId).then((list) => take(id, list))
      }
    }
  }, [wanted, online, round])

  return batches
}
