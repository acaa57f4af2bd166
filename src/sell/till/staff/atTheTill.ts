import { useSyncExternalStore } from 'react'
import { forgetWithShop } from '../../../store/owner/shopMemory'
import { barBoxes } from '../../../trade/currentTrade'
import { barredBoxes } from '../rules/barredBoxes'
import type { PosAction } from '../rules/roleCan'
import type { PosStaff } from './cleanStaff'
import { noteUse, onUse } from '../../../platform/lastUse'
import { watchUse } from '../../../platform/watchUse'

/**
 * Who is at the till. It outlives the home screen: whoever comes back from a printed bill within the idle
 * time is still there.
 */
let person: PosStaff | null = null
const listeners = new Set<() => void>()

const subscribe = (listener: () => void): (() => void) => {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

/** Null locks the till. */
export function setAtTheTill(next: PosStaff | null): void {
  person = next
  noteUse()
  barBoxes(barredBoxes(next?.posRole ?? null))
  for (const listener of listeners) listener()
}

/** What the shop's rules let people do without a manager, as far as the till has read them. */
export const goUnasked = (goesUnasked: (action: PosAction) => boolean): void =>
  barBoxes(barredBoxes(person?.posRole ?? null, goesUnasked))

/** Ends the watch over a till whose own screen is closed; null while that is open, and locks itself. */
let endWatch: (() => void) | null = null
let isLeft = false

/**
 * Another screen opens at the till. Whoever touches it after the idle time may be anybody: they get what a
 * cashier may, keep what is typed there, and are asked for their PIN when the till is back.
 */
export function leaveTill(autoLockSeconds: number): void {
  endWatch?.()
  if (autoLockSeconds <= 0) return
  const stops = [
    watchUse(),
    onUse((unused) => {
      if (!person || unused < autoLockSeconds * 1000) return
      isLeft = true
      barBoxes(barredBoxes('cashier'))
    }),
  ]
  endWatch = () => {
    for (const stop of stops) stop()
    endWatch = null
    isLeft = false
  }
}

export function returnToTill(): void {
  const wasLeft = isLeft
  endWatch?.()
  if (wasLeft) setAtTheTill(null)
}

export const useAtTheTill = (): PosStaff | null => useSyncExternalStore(subscribe, () => person)

forgetWithShop(() => setAtTheTill(null))
