import { useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import type { PickedPiece } from '../rules/pickedPiece'

/** What keeps pieces in the shop: none is listed, or one was scanned or typed and is not on the list. */
export function useWaitingPiece() {
  const [waiting, setWaiting] = useState('')
  const check = ({ pieces }: { pieces: readonly PickedPiece[] | null }): string | null => {
    if (waiting) return trf('{0} is not on the list yet. Add it, or take it out.', waiting)
    return pieces?.length === 0 ? tr('Add at least one piece.') : null
  }
  return { check, setWaiting }
}
