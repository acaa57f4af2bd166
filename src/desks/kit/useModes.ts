import { runRecordGuards } from '#/shell/backGuards'
import { type Place, usePlace } from '#/ui/page/leaving'
import { useVisitState } from './useVisitState'

/** A view over a desk's list: another list, one record, or the form of a new one. */
export interface Mode {
  readonly mode: string
}

interface Shown<View extends Mode> {
  modes: readonly View[]
  /** Nothing was opened or left yet. */
  isFirst: boolean
  /** The views that were left, by their names. */
  left: readonly string[]
}

export interface Modes<View extends Mode> {
  /** The view on top; null for the list alone. */
  top: View | null
  /** What the route brought counts for the first view alone. */
  isFirst: boolean
  /** Whether such a view was left: a form that was closed does not begin with what the route brought again. */
  had: (mode: View['mode']) => boolean
  /** Shows another view, after a question where something is typed in this one; back leads here again. */
  open: (next: View) => void
  /** The same, and back leads to where this view was opened from. */
  replace: (next: View) => void
  back: () => void
  /** From the list, which stands beside what is open: what was typed there does not go unasked. */
  choose: (next: View) => void
  /** Goes around what is open, as `Here`. */
  place: Place
}

/** What was opened from a desk's list, over what back leads to. It is still open when a bill above is closed. */
export function useModes<View extends Mode>(first: () => View | null): Modes<View> {
  const [shown, setShown] = useVisitState<Shown<View>>('views', () => {
    const mode = first()
    return { modes: mode ? [mode] : [], isFirst: true, left: [] }
  })
  const { modes, isFirst, left } = shown
  const place = usePlace()
  const top = modes.at(-1) ?? null

  /** An answer may come after its view was left: it moves nothing then. */
  const go = (next: (under: readonly View[]) => readonly View[], leaves = true) =>
    setShown((now) =>
      (now.modes.at(-1) ?? null) === top
        ? {
            modes: next(now.modes.slice(0, -1)),
            isFirst: false,
            left: leaves && top ? [...now.left, top.mode] : now.left,
          }
        : now,
    )
  return {
    top,
    isFirst,
    had: (mode) => left.includes(mode),
    open: (next) =>
      place.leave(() => go((under) => [...under, ...(top ? [top] : []), next], false)),
    replace: (next) => go((under) => [...under, next]),
    back: () => go((under) => under),
    choose: (next) => {
      // A reader that types into a field is heard twice: there, and over the whole screen.
      const isOpen = modes.length === 1 && JSON.stringify(top) === JSON.stringify(next)
      if (isOpen) return
      const choose = () => go(() => [next])
      if (place.isHeld) place.leave(choose)
      else if (!runRecordGuards()) choose()
    },
    place,
  }
}
