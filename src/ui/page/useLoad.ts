import { useCallback, useEffect, useRef, useState } from 'react'
import { is403 } from '#/net/refusals'
import { sameInputs } from '#/store/sameInputs'
import { useConnection } from '#/store/useConnection'

export interface LoadState<T> {
  /** The last successful answer to the question that is asked now. */
  data: T | undefined
  /** Why the last run failed. */
  error: unknown
  loading: boolean
  /** Loads again now; settles when that has ended, and never fails. */
  reload: () => Promise<void>
  /** Changes the data without a load, as when a saved row goes into its list. */
  setData: (next: T | ((now: T | undefined) => T)) => void
}

/**
 * What a screen reads, loaded when it is shown. The question is all that the answer depends on, such as
 * the party and the period: when it changes, the old answer goes at once. A connection that comes back
 * loads again by itself and leaves on the screen what is there. Without a loader nothing is asked until
 * there is one: a screen that opens without a signal loads when the signal comes.
 */
export function useLoad<T>(
  loader: (() => Promise<T>) | null,
  question: readonly unknown[] = [],
): LoadState<T> {
  const [data, setData] = useState<T>()
  const [error, setError] = useState<unknown>()
  const [loading, setLoading] = useState(loader !== null)
  const [asked, setAsked] = useState({ loader, question })

  if (!sameInputs(asked.question, question)) {
    setAsked({ loader, question })
    setData(undefined)
    setError(undefined)
    setLoading(loader !== null)
  } else if (loader && !asked.loader) {
    setAsked({ loader, question })
    setLoading(true)
  }

  // Answers may overtake each other: only the newest run may write.
  const newest = useRef(0)
  const run = useCallback(async () => {
    newest.current += 1
    const mine = newest.current
    const ask = asked.loader
    if (!ask) return
    const load = async () => ask()
    const [outcome] = await Promise.allSettled([load()])
    if (mine !== newest.current) return
    if (outcome.status === 'fulfilled') setData(() => outcome.value)
    // Whoever may not see it any more does not go on seeing it.
    else if (is403(outcome.reason)) setData(undefined)
    // A hidden screen that is shown again runs without a beginning: an old failure ends here.
    setError(outcome.status === 'fulfilled' ? undefined : outcome.reason)
    setLoading(false)
  }, [asked])
  useEffect(() => {
    void run()
    // Whoever has left the screen hears no answer any more.
    return () => void (newest.current += 1)
  }, [run])

  const reload = useCallback(() => {
    setLoading(asked.loader !== null)
    setError(undefined)
    return run()
  }, [asked, run])

  const { online } = useConnection()
  const wasOnline = useRef(online)
  useEffect(() => {
    const isBack = online && !wasOnline.current
    wasOnline.current = online
    if (isBack) void reload()
  }, [online, reload])

  return { data, error, loading, reload, setData }
}
