import { useEffect, useSyncExternalStore } from 'react'
import { APP_MODE } from '#/app/mode'

/** Distance of the guide's floating button above the safe-area bottom. */
export const ASK_BOTTOM = 96

/** Room that pages leave for that button; the counter has no guide. */
export const ASK_CLEARANCE = APP_MODE === 'counter' ? 0 : 120

let hiders = 0
const listeners = new Set<() => void>()

function changeHiders(by: 1 | -1): void {
  hiders += by
  for (const listener of listeners) listener()
}

function subscribe(listener: () => void): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

/** While `hide` is true the ask button stays away; it comes back when the last screen lets go. */
export function useHideAsk(hide: boolean): void {
  useEffect(() => {
    if (!hide) return undefined
    changeHiders(1)
    return () => changeHiders(-1)
  }, [hide])
}

export const useAskHidden = (): boolean =>
  useSyncExternalStore(
    subscribe,
    () => hiders > 0,
    () => false,
  )
