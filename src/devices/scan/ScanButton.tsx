/*
 * Draws a button that opens the scanner sheet, and passes the caller's code handlers straight
 * through to it. The button owns only whether the sheet is open; the sheet clears that through
 * onClose, be it closed by hand or after a single code was taken.
 */
import { useState } from 'react'
import { Pressable, StyleSheet, Text } from 'react-native'
import { tr } from '#/i18n/tr'
import { control, fonts, ripple, soft, useTheme } from '#/ui/theme/theme'
import type { CodeAnswers } from './Scanner'
import { ScannerModal } from './ScannerModal'
import { useCanScan } from './useCanScan'

interface ScanButtonProps extends CodeAnswers {
  /** Of the sheet. */
  title?: string
  /**
   * Narrows the padding and shortens the default text to “Scan”; a given label still wins.
   */
  compact?: boolean
  label?: string
  /** Filled and large, where scanning is the first thing to do. */
  big?: boolean
}

/** Opens the camera for one code or many. Not there at all where there is no camera. */
export function ScanButton({
  compact = false,
  label,
  big = false,
  title,
  ...answers
}: ScanButtonProps) {
  const t = useTheme()
  const [isOpen, setIsOpen] = useState(false)
  // Returns only after all hooks of this component have run. A hook added below this line would
  // break React's fixed hook order once the answer changes.
  if (!useCanScan()) return null
  // Text and ripple share this colour, which has to suit the filled accent background when big and
  // the chip background otherwise.
  const ink = big ? t.accentText : t.accentInk
  return (
    <>
      <Pressable
        role="button"
        aria-label={tr('Scan barcode')}
        onPress={() => setIsOpen(true)}
        android_ripple={ripple(ink)}
        style={[
          styles.button,
          compact && styles.compact,
          big && styles.big,
          big
            ? { backgroundColor: t.accent, borderColor: t.accent }
            : { backgroundColor: t.chipBg, borderColor: t.cardBorder },
          soft(t, 'raiseSm'),
        ]}
      >
        <Text style={[styles.label, big && styles.bigLabel, { color: ink }]}>
          {label ?? (compact ? tr('Scan') : tr('Scan barcode'))}
        </Text>
      </Pressable>
      <ScannerModal {...answers} title={title} visible={isOpen} onClose={() => setIsOpen(false)} />
    </>
  )
}

const styles = StyleSheet.create({
  button: {
    minHeight: control.btn,
    borderWidth: 1,
    borderRadius: 10,
    paddingHorizontal: 16,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
  },
  compact: { paddingHorizontal: 12 },
  big: { minHeight: 60, borderRadius: 14 },
  label: { fontFamily: fonts.semibold, fontSize: 14 },
  bigLabel: { fontFamily: fonts.bold, fontSize: 18 },
})
