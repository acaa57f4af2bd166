import { useState } from 'react'
import { type Place, usePlace } from '#/ui/page/leaving'

interface OpenForm {
  /** `<Here value={place}>` goes around the forms. */
  place: Place
  openId: string | null
  /** Opens the form of this entry, or closes it; what is typed in the one that is open does not go unasked. */
  toggle: (id: string) => void
  /** Without a question: what the open form holds goes with it. */
  open: (id: string) => void
  /** Once something is saved. Of several forms under one entry another may hold something: it stays open then. */
  close: () => void
}

/** Of the forms under the entries of a list, one is open at a time. */
export function useOpenForm(first: string | null = null): OpenForm {
  const place = usePlace()
  const [openId, setOpenId] = useState(first)
  return {
    place,
    openId,
    toggle: (id) => place.leave(() => setOpenId(id === openId ? null : id)),
    open: setOpenId,
    close: () => {
      if (!place.isHeld) setOpenId(null)
    },
  }
}
