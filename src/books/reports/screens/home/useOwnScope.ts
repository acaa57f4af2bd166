import { useEffect, useState } from 'react'
import { isOwnRecordScope } from '#/store/sync/pullState'

/** Whether this member sees only what is their own. The sync that brings the bills also brings this. */
export function useOwnScope(billCount: number | undefined): boolean {
  const [own, setOwn] = useState(false)
  useEffect(() => {
    let isCurrent = true
    isOwnRecordScope().then(
      (isOwn) => {
        if (isCurrent) setOwn(isOwn)
      },
      () => {
        // What was known stays.
      },
    )
    return () => {
      isCurrent = false
    }
  }, [billCount])
  return own
}
