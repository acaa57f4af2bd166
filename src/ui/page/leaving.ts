import { createContext, useContext, useEffect, useRef, useState } from 'react'
import { pressBack, useBackGuard } from '#/shell/backGuards'
import { addHolding, askToLeave, type Held, isLeaving } from './useAskedBack'

/** Where forms stand and what is closed with them: a screen, a sheet, a tab, the row above a form. */
export class Place {
  readonly #held = new Map<object, Held>()
  readonly #around: Place | undefined
  readonly close: () => void

  constructor(around?: Place, close = pressBack) {
    this.#around = around
    this.close = close
  }

  hold(form: object, held: Held): () => void {
    this.#held.set(form, held)
    const letGo = this.#around?.hold(form, held)
    return () => {
      this.#held.delete(form)
      letGo?.()
    }
  }

  get isHeld(): boolean {
    return this.#held.size > 0
  }

  isHeldBy(form: object): boolean {
    return this.#held.has(form)
  }

  /** Does what closes the place, after a question where a form in it holds something. */
  readonly leave = (then: () => void): void => {
    const all = [...this.#held.values()]
    if (all.length === 0) then()
    else askToLeave(then, all.includes('unanswered') ? 'unanswered' : 'typed')
  }
}

/** The place that the caller is drawn in. */
export const Here = createContext(new Place())

/**
 * A form that holds something says so, and need not know who could close it: the arrow, the phone's button,
 * a sheet, a tab and the list beside it ask by themselves. Gives what lets go at once, for a form that is
 * saved and closed before it is drawn again.
 * @param as what it is known by, for whoever has to tell it from others
 */
export function useHeld(held: Held | null, as?: object): () => void {
  const here = useContext(Here)
  const [own] = useState(() => ({}))
  const form = as ?? own
  const letGo = useRef<() => void>(undefined)
  useEffect(() => {
    letGo.current = undefined
    if (!held) return undefined
    const stops = [here.hold(form, held), addHolding(form, held)]
    letGo.current = () => stops.forEach((stop) => stop())
    return letGo.current
  }, [here, form, held])
  useBackGuard(held !== null, () => {
    if (isLeaving() || !here.isHeldBy(form)) return false
    askToLeave(here.close, held ?? 'typed')
    return true
  })
  return () => letGo.current?.()
}

/** For what can be closed on its screen, as a tab: `Here` goes around what it holds. */
export function usePlace(): Place {
  const around = useContext(Here)
  const [place] = useState(() => new Place(around))
  return place
}

/** The same for what lies over the screen: what the screen holds stays there. */
export function useOwnPlace(onClose: () => void): Place {
  const latest = useRef(onClose)
  useEffect(() => {
    latest.current = onClose
  })
  const [place] = useState(() => new Place(undefined, () => latest.current()))
  return place
}
