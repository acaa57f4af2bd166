/*
 * Draws a pressable row made of a tick box and whatever content the caller puts after it. The row
 * holds no state: `on` decides the look and the spoken state, and a press only asks the owner to
 * change it.
 */
import type { ReactNode } from 'react'
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Check } from '../icons/Check'
import { useTheme } from '../theme/theme'

interface PickRowProps {
  on: boolean
  onToggle: () => void
  children?: ReactNode
  style?: StyleProp<ViewStyle>
  disabled?: boolean | undefined
  /** Spoken, where the box stands without words of its own. */
  label?: string | undefined
}

/** One of several choices, with a box that is ticked when it is taken. */
export function PickRow({ on, onToggle, children, style, disabled = false, label }: PickRowProps) {
  const t = useTheme()
  // Untaken, the box has no fill, so the ground behind it shows through; taken, fill and border
  // share the accent colour and the tick is drawn on them.
  const box = on
    ? { backgroundColor: t.accent, borderColor: t.accent }
    : { borderColor: t.inputBorder }
  // The caller's style comes last and so wins over the row's own, the fading of a disabled row
  // included.
  return (
    <Pressable
      role="checkbox"
      aria-checked={on}
      aria-label={label}
      aria-disabled={disabled}
      disabled={disabled}
      onPress={onToggle}
      style={[styles.row, disabled && styles.faded, style]}
    >
      <View style={[styles.box, box]}>{on && <Check c={t.accentText} s={12} />}</View>
      {children}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 9 },
  faded: { opacity: 0.5 },
  box: {
    width: 20,
    height: 20,
    borderRadius: 5,
    borderWidth: 1.5,
    alignItems: 'center',
    justifyContent: 'center',
  },
})
