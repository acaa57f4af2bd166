import { useSyncExternalStore } from 'react'
import { forgetWithShop } from '../../../store/owner/shopMemory'
import { barBoxes } from '../../../trade/currentTrade'
import { barredBoxes } from '../rules/barredBoxes'
import type { PosAction } from '../rules/roleCan'
import type { PosStaff } from './cleanStaff'
import { noteUse } from '../../../platform/lastUse'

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

export const useAtTheTill = (): PosStaff | null => useSyncExternalStore(subscribe, () => person)

forgetWithShop(() => setAtTheTill(null))
