import { type ReactNode, useState } from 'react'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import { pushed } from '../pushed'
import { Missing, Waiting } from './FixLines'
import type { RefusalFix } from './rules/refusalFix'

export interface RecordSheetInputs<Saved, Kind extends RefusalFix['record']> {
  visible: boolean
  /** The field that a document misses. */
  focus?: Extract<RefusalFix, { record: Kind }>['field'] | undefined
  onClose: () => void
  /** Told the server's id too, or null where the record did not get there in time. */
  onSaved: (record: Saved, serverId: string | null) => void
}

interface RecordSheetProps<Saved> extends RecordSheetInputs<Saved, RefusalFix['record']> {
  kind: RefusalFix['record']
  title: string
  /** The form, which says what it has saved on this phone. */
  children: (onKept: (record: Saved) => void) => ReactNode
}

/** Around the form of a record that a document on the server is to name. */
export function RecordSheet<Saved extends { id: string }>({
  kind,
  title,
  visible,
  focus,
  onClose,
  onSaved,
  children,
}: RecordSheetProps<Saved>) {
  const [isWaiting, setWaiting] = useState(false)
  const take = async (record: Saved) => {
    setWaiting(true)
    const serverId = await pushed(kind, record.id).catch(() => null)
    setWaiting(false)
    onSaved(record, serverId)
  }
  return (
    // Closed while the record is on its way, it would leave the document untried.
    <Sheet visible={visible} title={title} onClose={isWaiting ? () => undefined : onClose}>
      <SheetScroll>
        <Missing field={focus} />
        <Waiting on={isWaiting} />
        {children((record) => void take(record))}
      </SheetScroll>
    </Sheet>
  )
}
