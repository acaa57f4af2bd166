/** Null where the platform does not say. */
export interface NetworkState {
  /** Whether there is a network at all. */
  connected: boolean | null
  /** Whether the internet answers behind it. */
  reachable: boolean | null
}
