import { useEffect, useState } from 'react'
import { listStock } from '../../../masters/stock/client'
import { isRecord } from '../../../net/isRecord'
import { onSyncBusyChange } from '../../../store/sync/busy'
import { hydrate, kv } from '../kv'

/** What is on the shelf, by the items' ids on the server. */
export type StockMap = Readonly<Record<string, { onHand: string; reorderLevel: string | null }>>

const isEntry = (value: unknown): value is StockMap[string] =>
  isRecord(value) && typeof value['onHand'] === 'string'

function keptMap(key: string): StockMap | null {
  try {
    const kept: unknown = JSON.parse(kv.getItem(key) ?? 'null')
    if (!isRecord(kept)) return null
    return Object.fromEntries(
      Object.entries(kept).flatMap(([id, entry]) => (isEntry(entry) ? [[id, entry]] : [])),
    )
  } catch {
    return null
  }
}

async function readMap(): Promise<StockMap> {
  const { items } = await listStock()
  return Object.fromEntries(
    items.map(({ productId, quantityOnHand: onHand, reorderLevel }) => [
      productId,
      { onHand, reorderLevel },
    ]),
  )
}

/** What is on the shelf: at once as it was last known, then as the server has it. */
export function useStock(shop: string | null, online: boolean, preview: boolean): StockMap | null {
  const [stock, setStock] = useState<StockMap | null>(null)
  /** Counts the syncs that ended: each may have sold something. */
  const [synced, setSynced] = useState(0)

  useEffect(() => {
    if (preview) return undefined
    return onSyncBusyChange((busy) => {
      if (!busy) setSynced((count) => count + 1)
    })
  }, [preview])

  useEffect(() => {
    if (preview) return undefined
    const key = `ql.pos.stock.${shop ?? '-'}`
    let gone = false
    const load = async () => {
      await hydrate([key])
      const kept = keptMap(key)
      if (!gone && kept) setStock(kept)
      if (gone || !online) return
      const fresh = await readMap()
      kv.setItem(key, JSON.stringify(fresh))
      if (!gone) setStock(fresh)
    }
    load().catch(() => {
      // What was known last goes on showing.
    })
    return () => {
      gone = true
    }
  }, [shop, online, preview, synced])

  return stock
}
