/*
 * Brings what expo-network reports into the application's own shape, both for a single question
 * and for each change.
 */
import {
  addNetworkStateListener,
  getNetworkStateAsync,
  type NetworkState as PhoneState,
} from 'expo-network'
import type { NetworkState } from './network.types'

export type { NetworkState }

/**
 * Only a missing answer becomes null; false stays false, so "no network" and "not known" remain
 * apart.
 */
const stateOf = ({ isConnected, isInternetReachable }: PhoneState): NetworkState => ({
  connected: isConnected ?? null,
  reachable: isInternetReachable ?? null,
})

export const networkState = async (): Promise<NetworkState> => stateOf(await getNetworkStateAsync())

export function onNetworkChange(listener: (state: NetworkState) => void): () => void {
  const subscription = addNetworkStateListener((state) => listener(stateOf(state)))
  return () => subscription.remove()
}
