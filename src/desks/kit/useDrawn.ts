import { useEffect, useRef } from 'react'
import type { Raw } from './rules/form'

type Names = ReadonlySet<string>

/**
 * The boxes that are drawn of what is typed: whoever draws one adds its name. `see` is told of each drawing
 * which ones were there before and which were not drawn again after something was changed: a choice has taken
 * them away. What is only folded away, with nothing changed, is not among them.
 */
export function useDrawn(
  raw: Raw,
  see: (shown: Names, away: readonly string[]) => void,
): Set<string> {
  const drawn = new Set<string>()
  const last = useRef({ raw, drawn })
  useEffect(() => {
    const { raw: before, drawn: shown } = last.current
    last.current = { raw, drawn }
    see(shown, before === raw ? [] : [...shown].filter((name) => !drawn.has(name)))
  })
  return drawn
}
