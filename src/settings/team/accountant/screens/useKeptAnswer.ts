import { useEffect } from 'react'
import type { KeptCopy } from '#/store/keptCopy'
import { isForbidden } from '#/ui/page/failures'
import { useLoad } from '#/ui/page/useLoad'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { askAndKeep } from '../keptAnswers'

/** What the server says, or what this phone saw last; null where it saw nothing yet. */
export function useKeptAnswer<T>(copy: KeptCopy<T>, ask: () => Promise<unknown>) {
  const { data: kept, setData: setKept } = useLoad(copy.kept)
  const { data, error, reload, setData, online } = useLoadOnline(askAndKeep(copy, ask), [])
  const isRefused = isForbidden(error)
  useEffect(() => {
    if (isRefused) setKept(null)
  }, [isRefused, setKept])
  return {
    data: data ?? kept,
    isFresh: data !== undefined,
    error,
    isRefused,
    reload,
    setData,
    online,
  }
}
