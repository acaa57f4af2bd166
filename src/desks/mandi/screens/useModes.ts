import { useEffect, useState } from 'react'
import type { MandiMode } from '../rules/modes'

interface Shown {
  modes: readonly MandiMode[]
  /** Nothing was opened or left yet. */
  isFirst: boolean
  /** What the route brought for a new arrival has had its form. */
  hadStart: boolean
}

/** By the visit of the desk, which is built anew when a bill that was opened above it is closed. */
const left = new WeakMap<object, Shown>()

/** What the desk shows, over what back leads to. The list of lots lies under all of it. */
export function useModes(visit: object, first: () => readonly MandiMode[]) {
  const [shown, setShown] = useState<Shown>(
    () => left.get(visit) ?? { modes: first(), isFirst: true, hadStart: false },
  )
  useEffect(() => void left.set(visit, shown), [visit, shown])
  const { modes, isFirst, hadStart } = shown
  const top = modes.at(-1)!

  /** An answer may come after its view was left: it moves nothing then. */
  const go = (next: (under: readonly MandiMode[]) => readonly MandiMode[]) =>
    setShown((now) =>
      now.modes.at(-1) === top
        ? {
            modes: next(now.modes.slice(0, -1)),
            isFirst: false,
            hadStart: now.hadStart || top.mode === 'newLot',
          }
        : now,
    )
  return {
    ...{ top, isFirst, hadStart, isDeep: modes.length > 1 },
    open: (next: MandiMode) => go((under) => [...under, top, next]),
    replace: (next: MandiMode) => go((under) => [...under, next]),
    back: () => go((under) => (under.length > 0 ? under : [top])),
  }
}
