import { useState } from 'react'
import { useConnection } from '#/store/useConnection'
import { type LoadState, useLoad } from './useLoad'

/** As `useLoad`, but nothing is asked before there is a connection. */
export function useLoadOnline<T>(
  loader: (() => Promise<T>) | null,
  question: readonly unknown[],
): LoadState<T> & { online: boolean } {
  const { online } = useConnection()
  const [asks, setAsks] = useState(online)
  if (online && !asks) setAsks(true)
  return { online, ...useLoad(asks ? loader : null, [...question, asks]) }
}
