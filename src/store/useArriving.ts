import { useEffect, useState } from 'react'
import { forgetWithShop } from './owner/shopMemory'
import { onArrival } from './sync/arrival'
import { onSyncBusyChange } from './sync/busy'
import type { Stream } from './sync/pullScope'
import { caughtUp, hasArrived } from './sync/pullState'

/** What is known to be here. Until that is read, no screen says that the shop has nothing. */
const here = new Set<Stream | 'all'>()
forgetWithShop(() => here.clear())

/**
 * True on a new phone until it has read the whole shop, or all of one list: what it cannot find may be on its
 * way. Items come first, so that a till sells while the old bills are still coming.
 */
export function useArriving(list: Stream | 'all' = 'all'): boolean {
  const [isArriving, setArriving] = useState(!here.has(list))
  useEffect(() => {
    let gone = false
    const look = async () => {
      const isHere = await (list === 'all' ? caughtUp() : hasArrived(list))
      if (isHere) here.add(list)
      else here.delete(list)
      if (!gone) setArriving(!isHere)
    }
    const again = () => void look()
    again()
    const stops = [onSyncBusyChange(again), onArrival(again)]
    return () => {
      gone = true
      for (const stop of stops) stop()
    }
  }, [list])
  return isArriving
}
