import { useEffect } from 'react'
import { onSyncBusyChange } from '#/store/sync/busy'
import type { Seat } from '../rules/seats'
import { flushFloor } from './flushFloor'

/** Sends what waits on this phone when it can, and again after each sync: items may have arrived by then. */
export function useFloorSync(shop: string | null, seat: Seat | null, online: boolean): void {
  useEffect(() => {
    if (!shop || !seat || !online) return undefined
    void flushFloor(shop, seat)
    return onSyncBusyChange((busy) => {
      if (!busy) void flushFloor(shop, seat)
    })
  }, [shop, seat, online])
}
