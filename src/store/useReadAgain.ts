import { useEffect } from 'react'
import { isActive } from '#/platform/appState'
import { syncNow } from './sync/syncNow'

/** Then the usual pass of every few minutes is enough: a till may show an empty list all day. */
const PAUSES_MS = [1000, 10_000, 20_000, 40_000, 80_000]

/**
 * While somebody looks for what is not on this phone: another one may have entered it a minute ago. The item, the
 * customer or the bill is there before they type it anew.
 */
export function useReadAgain(isMissing = true): void {
  useEffect(() => {
    if (!isMissing) return
    let timer: ReturnType<typeof setTimeout>
    const askAfter = ([pauseMs, ...later]: readonly number[]) => {
      if (pauseMs === undefined) return
      timer = setTimeout(() => {
        if (isActive()) void syncNow()
        askAfter(later)
      }, pauseMs)
    }
    askAfter(PAUSES_MS)
    return () => clearTimeout(timer)
  }, [isMissing])
}
