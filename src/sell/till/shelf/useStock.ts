import { useEffect, useMemo, useSyncExternalStore } from 'react'
import { onActiveChange } from '#/platform/appState'
import { onSyncBusyChange } from '#/store/sync/busy'
import { moduleOn } from '#/trade/rules/templateFor'
import { useTemplate } from '#/trade/useTemplate'
import { freshenShelf, onShelfStock, shelfStock, type StockMap, tidyShelf } from './shelfStock'
import { useWaitingStock, withWaiting } from './waitingStock'

/**
 * What is on the shelf, where the shop keeps its stock: at once as it was last known, then as the server has it. What
 * this phone has taken in or out without a signal counts already.
 */
export function useStock(shop: string | null, online: boolean, preview: boolean): StockMap | null {
  const known = useSyncExternalStore(onShelfStock, () => shelfStock(shop))
  const waiting = useWaitingStock(shop)
  const stock = useMemo(() => withWaiting(known, waiting), [known, waiting])
  const isUnknown = !moduleOn(useTemplate(), 'stockPro') || preview
  useEffect(() => {
    if (isUnknown) return undefined
    void freshenShelf(shop, online)
    const stops = [
      onSyncBusyChange((busy) => {
        if (!busy) void freshenShelf(shop, online)
      }),
      onActiveChange((active) => {
        if (!active) tidyShelf()
      }),
    ]
    return () => stops.forEach((stop) => stop())
  }, [shop, online, isUnknown])
  return isUnknown ? null : stock
}
