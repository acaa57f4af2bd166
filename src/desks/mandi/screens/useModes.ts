import { useEffect, useState } from 'react'
import { runRecordGuards } from '#/shell/backGuards'
import type { MandiMode } from '../rules/modes'

interface Shown {
  modes: readonly MandiMode[]
  /** Nothing was opened or left yet. */
  isFirst: boolean
  /** What the route brought for a new arrival has had its form. */
  hadStart: boolean
  /** How many views were left. */
  closed: number
}

/** By the visit of the desk, which is built anew when a bill that was opened above it is closed. */
const left = new WeakMap<object, Shown>()

/** What was opened from the list of lots, over what back leads to. */
export function useModes(visit: object, first: () => MandiMode | null) {
  const [shown, setShown] = useState<Shown>(() => {
    const mode = first()
    return (
      left.get(visit) ?? { modes: mode ? [mode] : [], isFirst: true, hadStart: false, closed: 0 }
    )
  })
  useEffect(() => void left.set(visit, shown), [visit, shown])
  const { modes, isFirst, hadStart, closed } = shown
  const top = modes.at(-1) ?? null

  /** An answer may come after its view was left: it moves nothing then. */
  const go = (next: (under: readonly MandiMode[]) => readonly MandiMode[], leaves = true) =>
    setShown((now) =>
      (now.modes.at(-1) ?? null) === top
        ? {
            modes: next(now.modes.slice(0, -1)),
            isFirst: false,
            hadStart: now.hadStart || top?.mode === 'newLot',
            closed: now.closed + (leaves ? 1 : 0),
          }
        : now,
    )
  return {
    top,
    isFirst,
    hadStart,
    closed,
    open: (next: MandiMode) => go((under) => [...under, ...(top ? [top] : []), next], false),
    replace: (next: MandiMode) => go((under) => [...under, next]),
    back: () => go((under) => under),
    /** From the list, which stands beside what is open: what was typed there does not go unasked. */
    choose: (next: MandiMode) => {
      // A reader that types into a field is heard twice: there, and over the whole screen.
      const isOpen = modes.length === 1 && JSON.stringify(top) === JSON.stringify(next)
      if (!isOpen && !runRecordGuards()) go(() => [next])
    },
  }
}
