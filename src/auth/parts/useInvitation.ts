import { useCallback, useState } from 'react'
import { useAuth } from '../useAuth'

/** The sheet for invitations opens by its link, and by itself when one has come. */
export function useInvitation() {
  const { pendingInvite } = useAuth()
  const [isOpen, setOpen] = useState(pendingInvite !== null)
  const [seen, setSeen] = useState(pendingInvite)
  if (pendingInvite !== seen) {
    setSeen(pendingInvite)
    if (pendingInvite) setOpen(true)
  }
  const close = (kept?: string) => {
    // What the person has just put there needs no second look.
    if (kept) setSeen(kept)
    setOpen(false)
  }
  const open = useCallback(() => setOpen(true), [])
  return { isOpen, open, close }
}
