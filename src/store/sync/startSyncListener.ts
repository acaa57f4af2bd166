import { onShopNews } from '#/net/shopNews'
import { isActive, onActiveChange } from '#/platform/appState'
import { onNetworkChange } from '#/platform/network'
import { msSince } from '#/platform/msSince'
import { onBusinessChange, refreshBusiness } from './business'
import { isSyncBusy } from './busy'
import { syncNow, wasCutOff } from './syncNow'

const FOREGROUND_GAP_MS = 60_000
const SYNC_EVERY_MS = 180_000
/**
 * So soon does a phone that lies open know that its user may see less, or that the shop has changed; one that asks the
 * server for anything meanwhile hears that at once. On a bad line
 * a pass that broke off is tried again as soon: a new phone has no customers and no items before one gets through.
 */
const ASK_EVERY_MS = 30_000

/**
 * Syncs when the network comes back, when the application returns to the front, every few minutes while
 * it stays there, and as soon as the business or the rights of whoever is signed in have changed. Gives
 * back what ends it.
 */
export function startSyncListener(
  sync: () => unknown = syncNow,
  askBusiness: () => unknown = refreshBusiness,
  isOwed: () => boolean = wasCutOff,
): () => void {
  let last = Date.now()
  const every = (ms: number, work: () => unknown) => {
    const timer = setInterval(() => {
      if (isActive()) void work()
    }, ms)
    return () => clearInterval(timer)
  }
  const stops = [
    onNetworkChange(({ connected }) => {
      if (connected) void sync()
    }),
    onActiveChange((active) => {
      if (!active || msSince(last) < FOREGROUND_GAP_MS) return
      last = Date.now()
      void sync()
    }),
    // A pass that runs has read it itself.
    onBusinessChange(() => {
      if (!isSyncBusy()) void sync()
    }),
    onShopNews(() => void askBusiness()),
    every(SYNC_EVERY_MS, sync),
    every(ASK_EVERY_MS, () => (isOwed() ? sync() : askBusiness())),
  ]
  return () => stops.forEach((stop) => stop())
}
