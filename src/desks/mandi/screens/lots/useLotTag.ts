import { useState } from 'react'
import { lotIdFromScan } from '#/desks/mandi/rules/lotQr'
import type { MandiMode } from '#/desks/mandi/rules/modes'
import { SHORTEST_CODE } from '#/platform/readerCodes'
import { useReaderCodes } from '#/ui/reader/useReaderCodes'

/** Straight to the lot whose tag is read, typed or pasted. */
export function useLotTag(onOpen: (next: MandiMode) => void) {
  const [scanned, setScanned] = useState('')
  const open = (text: string): boolean => {
    const id = lotIdFromScan(text)
    if (id) onOpen({ mode: 'lot', id })
    return id !== null
  }
  // What is no tag stays in the field, which says so.
  const take = (text: string) => setScanned(open(text) ? '' : text)
  useReaderCodes(take)
  return { scanned, take, open, isWrong: scanned.length >= SHORTEST_CODE }
}
