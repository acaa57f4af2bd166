import { useEffect } from 'react'
import { onSyncBusyChange } from '../../../store/sync/busy'
import type { UseFloorSync } from '../inputs'
import { flushFloor } from './flushFloor'

/** Sends what waits on this phone when it can, and again after each sync: items may have arrived by then. */
export const useFloorSync: UseFloorSync = (shop, seat, online) => {
  useEffect(() => {
    if (!shop || !seat || !online) return undefined
    void flushFloor(shop, seat)
    return onSyncBusyChange((busy) => {
      if (!busy) void flushFloor(shop, seat)
    })
  }, [shop, seat, online])
}
