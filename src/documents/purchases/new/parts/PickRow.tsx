/*
 * Draws one choice of a list as a radio row with an optional second line. The caller decides which
 * row is on, and that one flag sets both the checked state for screen readers and the colour of
 * the label.
 */
import { Pressable, StyleSheet, Text } from 'react-native'
import { fonts, useTheme } from '#/ui/theme/theme'

interface PickRowProps {
  label: string
  /**
   * Without a hint, or with an empty one, the second line is left out.
   */
  hint?: string
  isOn: boolean
  onPress: () => void
}

/** One of a list of long choices, with what helps to decide. */
export function PickRow({ label, hint, isOn, onPress }: PickRowProps) {
  const t = useTheme()
  return (
    <Pressable
      role="radio"
      aria-checked={isOn}
      onPress={onPress}
      style={[styles.row, { borderBottomColor: t.divider }]}
    >
      <Text style={[styles.label, { color: isOn ? t.accentInk : t.textPrimary }]}>{label}</Text>
      {hint ? <Text style={[styles.hint, { color: t.textTertiary }]}>{hint}</Text> : null}
    </Pressable>
  )
}

/**
 * A minimum, not a fixed height, so long labels and hints can wrap.
 */
const styles = StyleSheet.create({
  row: {
    gap: 2,
    minHeight: 48,
    justifyContent: 'center',
    paddingVertical: 9,
    borderBottomWidth: 1,
  },
  label: { fontFamily: fonts.semibold, fontSize: 13.5 },
  hint: { fontFamily: fonts.medium, fontSize: 11.5, lineHeight: 16 },
})
