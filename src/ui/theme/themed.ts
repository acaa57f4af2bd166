import { useTheme } from './ThemeContext'
import type { ThemeTokens } from './tokens'

/**
 * What a component makes of the theme, such as its coloured styles. It is made once for each theme: made
 * anew each time, it is the better part of the time that a list of many small parts takes.
 */
export function perTheme<Made>(make: (t: ThemeTokens) => Made): (t: ThemeTokens) => Made {
  const made = new WeakMap<ThemeTokens, Made>()
  return (t) => {
    const known = made.get(t)
    if (known) return known
    const fresh = make(t)
    made.set(t, fresh)
    return fresh
  }
}

/** The same as a hook. */
export function themed<Made>(make: (t: ThemeTokens) => Made): () => Made {
  const of = perTheme(make)
  return () => of(useTheme())
}
