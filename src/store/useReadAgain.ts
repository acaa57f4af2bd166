import { useEffect } from 'react'
import { syncNow } from './sync/syncNow'

const FIRST_MS = 1000
const EVERY_MS = 10_000

/**
 * While somebody looks for what is not on this phone: another one may have entered it a minute ago. The item, the
 * customer or the bill is there before they type it anew.
 */
export function useReadAgain(isMissing = true): void {
  useEffect(() => {
    if (!isMissing) return
    let timer = setTimeout(function ask() {
      void syncNow()
      timer = setTimeout(ask, EVERY_MS)
    }, FIRST_MS)
    return () => clearTimeout(timer)
  }, [isMissing])
}
