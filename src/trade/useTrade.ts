import { useSyncExternalStore } from 'react'

let trade: string | null = null
const listeners = new Set<() => void>()

export const currentTrade = (): string | null => trade

export function setCurrentTrade(next: string | null): void {
  if (next === trade) return
  trade = next
  for (const listener of listeners) listener()
}

function subscribe(listener: () => void): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

/** The shop's trade, such as "mandi" or "restaurant"; null until it is known. */
export const useTrade = (): string | null => useSyncExternalStore(subscribe, currentTrade)
