import { APP_MODE } from '#/app/mode'
import { isActive, onActiveChange } from '#/platform/appState'
import { onNetworkChange } from '#/platform/network'
import { syncNow } from './syncNow'
import { msSince } from '#/platform/msSince'

const FOREGROUND_GAP_MS = 60_000
const COUNTER_EVERY_MS = 180_000

/**
 * Syncs when the network comes back, when the application returns to the front, and at a counter,
 * which stays in front all day, every few minutes. Gives back what ends it.
 */
export function startSyncListener(sync: () => unknown = syncNow, mode = APP_MODE): () => void {
  let last = Date.now()
  const stopNetwork = onNetworkChange(({ connected }) => {
    if (connected) void sync()
  })
  const stopActive = onActiveChange((active) => {
    if (!active || msSince(last) < FOREGROUND_GAP_MS) return
    last = Date.now()
    void sync()
  })
  const timer =
    mode === 'counter'
      ? setInterval(() => {
          if (isActive()) void sync()
        }, COUNTER_EVERY_MS)
      : undefined
  return () => {
    stopNetwork()
    stopActive()
    clearInterval(timer)
  }
}
