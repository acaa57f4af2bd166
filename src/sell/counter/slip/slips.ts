import { useSyncExternalStore } from 'react'
import { forgetWithShop } from '#/store/owner/shopMemory'

interface Unprinted {
  invoiceId: string
  why: string
}

/** Bills whose slip is still to come out, and the last of which none did. */
let waiting: readonly string[] = []
let unprinted: Unprinted | null = null
const listeners = new Set<() => void>()

const subscribe = (listener: () => void): (() => void) => {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

function set(nextWaiting: readonly string[], nextUnprinted: Unprinted | null): void {
  waiting = nextWaiting
  unprinted = nextUnprinted
  for (const listener of listeners) listener()
}

/** Prints the bill of a sale without being asked again, whatever the till shows meanwhile. */
export const printAfterSale = (invoiceId: string): void => set([...waiting, invoiceId], null)

/** Told by whoever prints it; `why` when nothing came out. */
export const slipDone = (invoiceId: string, why: string | null): void =>
  set(
    waiting.filter((id) => id !== invoiceId),
    why === null ? unprinted : { invoiceId, why },
  )

export const forgetUnprinted = (): void => set(waiting, null)

export const useWaitingSlips = (): readonly string[] =>
  useSyncExternalStore(subscribe, () => waiting)

export const useUnprinted = (): Unprinted | null => useSyncExternalStore(subscribe, () => unprinted)

forgetWithShop(() => set([], null))
