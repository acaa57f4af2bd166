import { APP_MODE } from '../../app/mode'
import { isActive, onActiveChange } from '../../platform/appState'
import { onNetworkChange } from '../../platform/network'
import { syncNow } from './syncNow'

const FOREGROUND_GAP_MS = 60_000
const COUNTER_INTERVAL_MS = 180_000

/** Syncs by itself while a shop is signed in; gives what ends it. */
export function startSyncListener(): () => void {
  let last = Date.now()
  const stopNetwork = onNetworkChange(({ connected }) => {
    if (connected) void syncNow()
  })
  const stopActive = onActiveChange((active) => {
    const now = Date.now()
    if (!active || now - last < FOREGROUND_GAP_MS) return
    last = now
    void syncNow()
  })
  const timer =
    APP_MODE === 'counter'
      ? setInterval(() => {
          if (isActive()) void syncNow()
        }, COUNTER_INTERVAL_MS)
      : undefined
  return () => {
    stopNetwork()
    stopActive()
    clearInterval(timer)
  }
}
