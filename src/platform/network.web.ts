import type { NetworkState } from './network.types'

export type { NetworkState }

/** A browser knows whether there is a network, never whether the internet answers behind it. */
const now = (): NetworkState => ({
  connected: navigator.onLine,
  reachable: navigator.onLine ? null : false,
})

export const networkState = async (): Promise<NetworkState> => now()

export function onNetworkChange(listener: (state: NetworkState) => void): () => void {
  const tell = () => listener(now())
  window.addEventListener('online', tell)
  window.addEventListener('offline', tell)
  return () => {
    window.removeEventListener('online', tell)
    window.removeEventListener('offline', tell)
  }
}
