import { useEffect, useState, useSyncExternalStore } from 'react'
import type { LayoutChangeEvent } from 'react-native'
import { APP_MODE } from '#/app/mode'

/** Distance of the guide's floating button above the safe-area bottom. */
export const ASK_BOTTOM = 96

/** Room that pages leave for that button; the counter has no guide. */
export const ASK_CLEARANCE = APP_MODE === 'counter' ? 0 : 120

const ABOVE_FOOT = 10

let hiders = 0
/** Of the feet that stay while their screens scroll. */
const feet = new Map<object, number>()
const listeners = new Set<() => void>()

function tell(): void {
  for (const listener of listeners) listener()
}

function changeHiders(by: 1 | -1): void {
  hiders += by
  tell()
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

/** For a foot that does not scroll, as its `onLayout`: the button floats above it, and covers no reason that stands there. */
export function useAskAbove(): (event: LayoutChangeEvent) => void {
  const [foot] = useState(() => ({}))
  useEffect(
    () => () => {
      feet.delete(foot)
      tell()
    },
    [foot],
  )
  return ({ nativeEvent }) => {
    feet.set(foot, nativeEvent.layout.height)
    tell()
  }
}

/** How far the button floats above the lower edge of the window. */
export const useAskBottom = (safeBottom: number): number =>
  useSyncExternalStore(
    subscribe,
    () => Math.max(safeBottom + ASK_BOTTOM, ...[...feet.values()].map((foot) => foot + ABOVE_FOOT)),
    () => ASK_BOTTOM,
  )
