import { type ReactNode, useState } from 'react'
import { Sheet } from '../surfaces/Sheet'
import { SheetScroll } from '../surfaces/SheetScroll'
import { askToLeave } from './useAskedBack'

export interface SheetForm<Draft> {
  draft: Draft
  set: (changes: Partial<Draft>) => void
  /** Asks before what was typed goes. */
  close: () => void
}

interface DraftSheetProps<Draft> {
  title: string
  start: () => Draft
  onClose: () => void
  children: (form: SheetForm<Draft>) => ReactNode
}

/** A form in a sheet. It is drawn while it is open, and begins anew each time. */
export function DraftSheet<Draft extends object>({
  title,
  start,
  onClose,
  children,
}: DraftSheetProps<Draft>) {
  const [first] = useState(start)
  const [draft, setDraft] = useState(first)
  const isTyped = JSON.stringify(draft) !== JSON.stringify(first)
  const close = () => (isTyped ? askToLeave(onClose) : onClose())
  const set = (changes: Partial<Draft>) => setDraft((now) => ({ ...now, ...changes }))
  return (
    <Sheet tall visible title={title} onClose={close}>
      <SheetScroll>{children({ draft, set, close })}</SheetScroll>
    </Sheet>
  )
}
