import { useEffect, useState } from 'react'
import { getToken } from '#/net/session'
import { onActiveChange } from '#/platform/appState'
import { ownerOf } from '#/store/ownerOf'
import { lockOn } from './approvals'
import { readCached } from './keptStaff'

async function readStaffLock(): Promise<boolean> {
  const { businessId } = ownerOf(await getToken())
  return businessId !== null && lockOn(await readCached(businessId))
}

/**
 * Whether this till asks its own people for their PINs, as the phone last knew them; null until that is read. It is
 * read anew whenever the till may be shut: somebody may have got the first PIN since.
 */
export function useStaffLock(isShut: boolean): boolean | null {
  const [isOn, setOn] = useState<boolean | null>(null)
  useEffect(() => {
    let gone = false
    const take = (read: boolean) => {
      if (!gone) setOn(read)
    }
    // Without a secure store nothing is known of them, and the account's PIN is asked.
    const read = () => void readStaffLock().then(take, () => take(false))
    read()
    const stop = onActiveChange(read)
    return () => {
      gone = true
      stop()
    }
  }, [isShut])
  return isOn
}
