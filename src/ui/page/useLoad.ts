import { useCallback, useEffect, useRef, useState } from 'react'

export interface LoadState<T> {
  /** The last successful answer. */
  data: T | undefined
  /** Why the last run failed. */
  error: unknown
  loading: boolean
  /** Loads again now; settles when that has ended, and never fails. */
  reload: () => Promise<void>
  /** Changes the data without a load, as when a saved row goes into its list. */
  setData: (next: T | ((now: T | undefined) => T)) => void
}

const same = (a: readonly unknown[], b: readonly unknown[]): boolean =>
  a.length === b.length && a.every((value, at) => Object.is(value, b[at]))

/**
 * What a screen reads from the server: loaded when the screen is shown and whenever one of the
 * inputs changes. The loader must take every value that it depends on from the inputs.
 */
export function useLoad<T>(
  loader: () => Promise<T>,
  inputs: readonly unknown[] = [],
): LoadState<T> {
  const [data, setData] = useState<T>()
  const [error, setError] = useState<unknown>()
  const [loading, setLoading] = useState(true)
  const [current, setCurrent] = useState({ loader, inputs })
  if (!same(current.inputs, inputs)) setCurrent({ loader, inputs })

  // Answers may overtake each other: only the newest run may write.
  const newest = useRef(0)
  const reload = useCallback(async () => {
    newest.current += 1
    const run = newest.current
    const isNewest = () => run === newest.current
    setLoading(true)
    setError(undefined)
    try {
      const answer = await current.loader()
      if (isNewest()) setData(() => answer)
    } catch (reason) {
      if (isNewest()) setError(reason)
    }
    if (isNewest()) setLoading(false)
  }, [current])

  useEffect(() => void reload(), [reload])

  return { data, error, loading, reload, setData }
}
