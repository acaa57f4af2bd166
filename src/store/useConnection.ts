import { useEffect, useState, useSyncExternalStore } from 'react'
import { type NetworkState, networkState, onNetworkChange } from '../platform/network'
import { isSyncBusy, onSyncBusyChange } from './sync/busy'

/** As it was last told: a screen that opens offline does not begin by asking the server. */
let lastKnown = true

/** Whether the phone is on a network; it counts as on one until the platform says otherwise. */
export function useConnection(): { online: boolean } {
  const [online, setOnline] = useState(lastKnown)
  useEffect(() => {
    let gone = false
    let told = false
    const take = ({ connected }: NetworkState) => {
      if (gone) return
      lastKnown = connected !== false
      setOnline(lastKnown)
    }
    const ask = async () => {
      const state = await networkState()
      // A change that came meanwhile is newer than this answer.
      if (!told) take(state)
    }
    ask().catch(() => {
      // The next change tells.
    })
    const stop = onNetworkChange((state) => {
      told = true
      take(state)
    })
    return () => {
      gone = true
      stop()
    }
  }, [])
  return { online }
}

export type ConnectionStatus = 'offline' | 'syncing' | 'online'

export function useConnectionStatus(): ConnectionStatus {
  const { online } = useConnection()
  const busy = useSyncExternalStore(onSyncBusyChange, isSyncBusy)
  if (!online) return 'offline'
  return busy ? 'syncing' : 'online'
}
