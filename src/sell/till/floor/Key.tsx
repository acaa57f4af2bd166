import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text } from 'react-native'
import { fonts, ripple, soft, useTheme } from '#/ui/theme/theme'

interface KeyProps {
  /** Also its spoken name. */
  label: string
  onPress: () => void
  /** Drawn in place of the label. */
  children?: ReactNode
}

/** One key of a number pad, large enough for a thumb that does not look. */
export function Key({ label, onPress, children }: KeyProps) {
  const t = useTheme()
  return (
    <Pressable
      role="button"
      aria-label={label}
      onPress={onPress}
      android_ripple={ripple(t.textPrimary)}
      style={({ pressed }) => [
        styles.key,
        { backgroundColor: t.chipBg, borderColor: t.cardBorder },
        soft(t, pressed ? 'press' : 'raiseSm'),
      ]}
    >
      {children ?? <Text style={[styles.digit, { color: t.textPrimary }]}>{label}</Text>}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  key: {
    flex: 1,
    minHeight: 56,
    borderWidth: 1,
    borderRadius: 14,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
  digit: { fontFamily: fonts.semibold, fontSize: 22 },
})
