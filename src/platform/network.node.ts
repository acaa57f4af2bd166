/*
 * Holds the network state in a variable, connected and reachable at first, which `setNetworkState`
 * replaces before it tells the listeners.
 */
import type { NetworkState } from './network.types'

export type { NetworkState }

let current: NetworkState = { connected: true, reachable: true }
const listeners = new Set<(state: NetworkState) => void>()

export const networkState = async (): Promise<NetworkState> => current

export function onNetworkChange(listener: (state: NetworkState) => void): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

/** Tests pull the plug with it. */
export function setNetworkState(state: NetworkState): void {
  // Set first, so that a listener that asks `networkState` gets the new state.
  current = state
  for (const listener of listeners) listener(state)
}
