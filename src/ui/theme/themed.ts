import { useTheme } from './ThemeContext'
import type { ThemeTokens } from './tokens'

/**
 * A hook for what a component makes of the theme, such as its coloured styles. It is made once for each
 * theme: made anew each time, it is the better part of the time that a list of many small parts takes.
 */
export function themed<Made>(make: (t: ThemeTokens) => Made): () => Made {
  const made = new WeakMap<ThemeTokens, Made>()
  return () => {
    const t = useTheme()
    const known = made.get(t)
    if (known) return known
    const fresh = make(t)
    made.set(t, fresh)
    return fresh
  }
}
