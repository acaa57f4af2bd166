import { useEffect, useMemo, useSyncExternalStore } from 'react'
import { qtyToMillis } from '#/billing/units'
import { isRecord } from '#/net/isRecord'
import { briefOf, type QueuedWrite, recordIn } from '#/net/keep/model'
import { keptWaitingNow, loadKept, onKeptChange } from '#/net/keep/store'
import type { StockMap } from './shelfStock'

/** What came in less what went out, in thousandths, by the items' ids on the server. */
export type WaitingStock = ReadonlyMap<string, number>

const NOTHING: readonly QueuedWrite[] = []

/** What was entered under "Stock in / out" and has not reached the server, whose counts lack it. */
export function stockWaiting(writes: readonly QueuedWrite[]): WaitingStock {
  const moved = new Map<string, number>()
  for (const write of writes) {
    if (write.path !== '/inventory/stock-entries') continue
    const { direction, lines } = recordIn(briefOf(write))
    for (const line of Array.isArray(lines) ? lines : []) {
      if (!isRecord(line) || typeof line['productId'] !== 'string') continue
      const millis = qtyToMillis(String(line['quantity'])) ?? 0
      const id = line['productId']
      moved.set(id, (moved.get(id) ?? 0) + (direction === 'IN' ? millis : -millis))
    }
  }
  return moved
}

/** The shelf with it. Its other entries are those of the map behind, of which none is copied. */
export function withWaiting(stock: StockMap | null, waiting: WaitingStock): StockMap | null {
  if (!stock || waiting.size === 0) return stock
  const changed = [...waiting].flatMap(([id, millis]) => {
    const entry = stock[id]
    const onHand = Math.round(Number(entry?.onHand) * 1000) + millis
    if (!entry || !Number.isFinite(onHand)) return []
    // What is only written off was never counted before: the server does not call it sold out, either.
    const hasComeIn = entry.hasComeIn !== false || millis > 0
    return [[id, { ...entry, onHand: (onHand / 1000).toFixed(3), hasComeIn }] as const]
  })
  return Object.assign(Object.create(stock), Object.fromEntries(changed))
}

/** It is the same map until another entry is made or sent. */
export function useWaitingStock(shop: string | null): WaitingStock {
  const writes = useSyncExternalStore(onKeptChange, () => keptWaitingNow(shop)?.waiting ?? NOTHING)
  useEffect(() => {
    loadKept().catch(() => {
      // What cannot be read now is read with the next call to the server.
    })
  }, [])
  return useMemo(() => stockWaiting(writes), [writes])
}
