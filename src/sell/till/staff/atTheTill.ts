import { useSyncExternalStore } from 'react'
import { forgetWithShop } from '../../../store/owner/shopMemory'
import { barBoxes } from '../../../trade/currentTrade'
import { barredBoxes } from '../rules/barredBoxes'
import { type PosAction, roleCan } from '../rules/roleCan'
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

/** What a cashier may take off a bill alone, in basis points; null in a shop that asks for no manager. */
let cashierOffBps: number | null = null

/** What the shop's rules let people do without a manager, as far as the till has read them. */
export function goUnasked(
  goesUnasked: (action: PosAction) => boolean,
  offBps: number | null = null,
): void {
  cashierOffBps = offBps
  barBoxes(barredBoxes(person?.posRole ?? null, goesUnasked))
  for (const listener of listeners) listener()
}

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
      for (const listener of listeners) listener()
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

function mostOff(): number | null {
  const mayGiveAll = !isLeft && roleCan(person?.posRole, 'discountOverCap') === 'yes'
  return person && !mayGiveAll ? cashierOffBps : null
}

/** The most that the person at the till may take off a bill, in basis points; null for no limit. */
export const useMostOff = (): number | null => useSyncExternalStore(subscribe, mostOff)

export const useAtTheTill = (): PosStaff | null => useSyncExternalStore(subscribe, () => person)

forgetWithShop(() => setAtTheTill(null))
