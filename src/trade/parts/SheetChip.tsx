import { type ReactNode, useState } from 'react'
import { StyleSheet } from 'react-native'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Chip } from '#/ui/doc/Chip'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'

interface SheetChipProps {
  title: string
  /** How many of the sheet's boxes are filled. */
  filled: number
  children: ReactNode
}

/** A chip that opens a sheet of boxes, and tells how many of them are filled. */
export function SheetChip({ title, filled, children }: SheetChipProps) {
  const [open, setOpen] = useState(false)
  const close = () => setOpen(false)
  return (
    <>
      <Chip
        label={filled > 0 ? `${title} · ${filled}` : title}
        isOn={filled > 0}
        isOpen={open}
        onPress={() => setOpen(true)}
      />
      <Sheet visible={open} title={title} onClose={close}>
        <SheetScroll>{children}</SheetScroll>
        <Btn label={tr('Done')} onPress={close} style={styles.done} />
      </Sheet>
    </>
  )
}

const styles = StyleSheet.create({ done: { marginTop: 14 } })
