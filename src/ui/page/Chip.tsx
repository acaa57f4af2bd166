/*
 * Draws a small rounded button whose colours, role and checked state follow from `active`. It
 * keeps no state: a press only calls `onPress`, and the caller passes the new `active`.
 */
import { Pressable, StyleSheet, Text } from 'react-native'
import { control, fonts, ripple, slop, soft, textSize, useTheme } from '../theme/theme'

interface ChipProps {
  label: string
  /** Left out where the chip does something instead of standing for a choice. */
  active?: boolean | undefined
  onPress?: (() => void) | undefined
  disabled?: boolean | undefined
  /** One of several, of which one is chosen. */
  role?: 'radio' | undefined
}

export function Chip({ label, active, onPress, disabled = false, role }: ChipProps) {
  const t = useTheme()
  const ink = active ? t.accentText : t.textSecondary
  // A given `role` wins. Otherwise `active` decides: left out it makes a button, while true or
  // false makes a checkbox. A choice that is not taken must therefore pass false, or it is
  // announced as a button.
  return (
    <Pressable
      role={role ?? (active === undefined ? 'button' : 'checkbox')}
      aria-checked={active}
      aria-disabled={disabled}
      disabled={disabled}
      onPress={onPress}
      hitSlop={slop.chip}
      android_ripple={ripple(ink)}
      style={[
        styles.chip,
        active
          ? { backgroundColor: t.accent, borderColor: t.accent }
          : { backgroundColor: t.chipBg, borderColor: t.inputBorder },
        disabled ? styles.off : soft(t, 'raiseSm'),
      ]}
    >
      <Text style={[styles.label, { color: ink }]}>{label}</Text>
    </Pressable>
  )
}

/**
 * Half the least height as radius makes the ends round, and `overflow` keeps the ripple inside
 * them.
 */
const styles = StyleSheet.create({
  chip: {
    minHeight: control.chip,
    borderRadius: control.chip / 2,
    borderWidth: 1,
    paddingHorizontal: 12,
    paddingVertical: 4,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
  off: { opacity: 0.5 },
  label: { fontFamily: fonts.semibold, fontSize: textSize.chip },
})
