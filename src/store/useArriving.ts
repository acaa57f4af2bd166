import { useEffect, useState } from 'react'
import { onSyncBusyChange } from './sync/busy'
import { caughtUp } from './sync/pullState'

/** True on a new phone until it has read the whole shop: what it cannot find may be on its way. */
export function useArriving(): boolean {
  const [isArriving, setArriving] = useState(false)
  useEffect(() => {
    let gone = false
    const look = async () => {
      const isHere = await caughtUp()
      if (!gone) setArriving(!isHere)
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
