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

  const begin = useCallback(() => {
    setLoading(true)
    setError(undefined)
  }, [])
  if (!same(current.inputs, inputs)) {
    setCurrent({ loader, inputs })
    begin()
  }

  // Answers may overtake each other: only the newest run may write.
  const newest = useRef(0)
  const run = useCallback(async () => {
    newest.current += 1
    const mine = newest.current
    const load = async () => current.loader()
    const [outcome] = await Promise.allSettled([load()])
    if (mine !== newest.current) return
    if (outcome.status === 'fulfilled') setData(() => outcome.value)
    // A hidden screen that is shown again runs without a beginning: an old failure ends here.
    setError(outcome.status === 'fulfilled' ? undefined : outcome.reason)
    setLoading(false)
  }, [current])
  useEffect(() => void run(), [run])

  const reload = useCallback(() => {
    begin()
    return run()
  }, [begin, run])

  return { data, error, loading, reload, setData }
}
