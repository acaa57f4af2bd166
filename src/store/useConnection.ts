import { useEffect, useState, useSyncExternalStore } from 'react'
import { type NetworkState, networkState, onNetworkChange } from '../platform/network'
import { isSyncBusy, onSyncBusyChange } from './sync/busy'

/** Whether the phone is on a network; it counts as on one until the platform says otherwise. */
export function useConnection(): { online: boolean } {
  const [online, setOnline] = useState(true)
  useEffect(() => {
    let gone = false
    let told = false
    const take = ({ connected }: NetworkState) => {
      if (!gone) setOnline(connected !== false)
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
