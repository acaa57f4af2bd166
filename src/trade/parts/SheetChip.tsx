import { type ReactNode, useState } from 'react'
import { Pressable, StyleSheet, Text } from 'react-native'
import { tr } from '../../i18n/tr'
import { Btn } from '../../ui/compact/Btn'
import { Sheet } from '../../ui/surfaces/Sheet'
import { SheetScroll } from '../../ui/surfaces/SheetScroll'
import { control, fonts, ripple, slop, soft, textSize, useTheme } from '../../ui/theme/theme'

interface SheetChipProps {
  title: string
  /** How many of the sheet's boxes are filled. */
  filled: number
  children: ReactNode
}

/** A chip that opens a sheet of boxes, and tells how many of them are filled. */
export function SheetChip({ title, filled, children }: SheetChipProps) {
  const t = useTheme()
  const [open, setOpen] = useState(false)
  const close = () => setOpen(false)
  const ink = filled > 0 ? t.accentInk : t.textSecondary
  return (
    <>
      <Pressable
        role="button"
        aria-expanded={open}
        hitSlop={slop.chip}
        android_ripple={ripple(ink)}
        onPress={() => setOpen(true)}
        style={[
          styles.chip,
          filled > 0
            ? { backgroundColor: t.hover, borderColor: t.accent }
            : { backgroundColor: t.chipBg, borderColor: t.cardBorder },
          soft(t, 'raiseSm'),
        ]}
      >
        <Text style={[styles.label, { color: ink }]}>
          {filled > 0 ? `${title} · ${filled}` : title}
        </Text>
      </Pressable>
      <Sheet visible={open} title={title} onClose={close}>
        <SheetScroll>{children}</SheetScroll>
        <Btn label={tr('Done')} onPress={close} style={styles.done} />
      </Sheet>
    </>
  )
}

const styles = StyleSheet.create({
  chip: {
    minHeight: control.chip,
    justifyContent: 'center',
    overflow: 'hidden',
    paddingHorizontal: 13,
    borderWidth: 1,
    borderRadius: control.chip / 2,
  },
  label: { fontFamily: fonts.semibold, fontSize: textSize.chip },
  done: { marginTop: 14 },
})
