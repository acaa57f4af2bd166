import { useState } from 'react'

/**
 * A sheet that belongs to whoever opened it: behind the lock it waits for them with what is typed there, and it is
 * gone when somebody else unlocks the till.
 */
export function useOwnSheet(person: string | null, isLocked: boolean) {
  const [openedBy, setOpenedBy] = useState<{ person: string | null } | null>(null)
  const isOwn = openedBy !== null && (isLocked || openedBy.person === person)
  if (openedBy && !isOwn) setOpenedBy(null)
  return {
    isOpen: isOwn,
    isShown: isOwn && !isLocked,
    open: () => setOpenedBy({ person }),
    close: () => setOpenedBy(null),
  }
}
