import type { ReactNode } from 'react'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import { CloseForm } from './useDeed'

interface FormSheetProps {
  title: string
  onClose: () => void
  /** A form of the kit: it is drawn while the sheet is open, and closes it once it is saved. */
  children: ReactNode
}

/** A form in a sheet, which asks before it is closed. */
export const FormSheet = ({ title, onClose, children }: FormSheetProps) => (
  <Sheet tall visible title={title} onClose={onClose}>
    <CloseForm value={onClose}>
      <SheetScroll>{children}</SheetScroll>
    </CloseForm>
  </Sheet>
)
