import { useEffect, useState } from 'react'
import { forgetWithShop } from './owner/shopMemory'
import { onSyncBusyChange } from './sync/busy'
import { caughtUp } from './sync/pullState'

/** Until that is read, no screen says that the shop has nothing. */
let wasArriving = true
forgetWithShop(() => {
  wasArriving = true
})

/** True on a new phone until it has read the whole shop: what it cannot find may be on its way. */
export function useArriving(): boolean {
  const [isArriving, setArriving] = useState(wasArriving)
  useEffect(() => {
    let gone = false
    const look = async () => {
      const isHere = await caughtUp()
      wasArriving = !isHere
      if (!gone) setArriving(wasArriving)
    }
    void look()
    const stop = onSyncBusyChange(() => void look())
    return () => {
      gone = true
      stop()
    }
  }, [])
  return isArriving
}
