import { useEffect, useState } from 'react'
import { withPin } from './approvals'
import { setAtTheTill, useAtTheTill } from './atTheTill'
import type { PosStaff } from './cleanStaff'
import type { CounterStaff } from './useCounterStaff'

interface CounterLock {
  /** Who has said with a PIN that they are here. */
  person: PosStaff | null
  /** Whether somebody has to. */
  isLocking: boolean
}

/**
 * The till follows the owner's list: whoever was taken off it, or has another role now, is that here as well. What
 * locks the till waits for the end of a sale, or the payment under way and the change to give went out of sight.
 */
export function useCounterLock(staff: CounterStaff, isSelling: boolean): CounterLock {
  const person = useAtTheTill()
  const people = withPin(staff ?? [])
  const isWanted = people.length > 0
  const [isLocking, setLocking] = useState(isWanted)
  if (isLocking !== isWanted && !(isWanted && isSelling)) setLocking(isWanted)

  const listed = people.find(({ id }) => id === person?.id) ?? null
  const isGone = Boolean(staff && person && !listed)
  const hasNewRole = listed !== null && listed.posRole !== person?.posRole
  useEffect(() => {
    if (hasNewRole || (isGone && !isSelling)) setAtTheTill(listed)
  }, [hasNewRole, isGone, isSelling, listed])

  return { person, isLocking: isLocking && isWanted }
}
