import { useSyncExternalStore } from 'react'
import { forgetWithShop } from '../../../store/owner/shopMemory'
import type { PosStaff } from './cleanStaff'
import { msSince } from '../../../platform/msSince'

/**
 * Who is at the till and when they last touched it. It outlives the home screen: whoever comes back
 * from a printed bill within the idle time is still there.
 */
let person: PosStaff | null = null
let touchedAt = 0
const listeners = new Set<() => void>()

const subscribe = (listener: () => void): (() => void) => {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

export const touch = (): void => {
  touchedAt = Date.now()
}

export const idleMs = (): number => msSince(touchedAt)

/** Null locks the till. */
export function setAtTheTill(next: PosStaff | null): void {
  person = next
  touch()
  for (const listener of listeners) listener()
}

export const useAtTheTill = (): PosStaff | null => useSyncExternalStore(subscribe, () => person)

forgetWithShop(() => setAtTheTill(null))
