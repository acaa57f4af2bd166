/*
 * A bordered square button that shows a short sign and takes its spoken name from a separate
 * label.
 */
import { Pressable, StyleSheet, Text } from 'react-native'
import { fonts, ripple, soft, useTheme } from '#/ui/theme/theme'

interface GlyphBtnProps {
  glyph: string
  /** What a screen reader says in place of the glyph. */
  label: string
  disabled?: boolean
  onPress: () => void
}

/** A small button with a sign on it. */
export function GlyphBtn({ glyph, label, disabled = false, onPress }: GlyphBtnProps) {
  const t = useTheme()
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-disabled={disabled}
      disabled={disabled}
      onPress={onPress}
      android_ripple={ripple(t.textPrimary)}
      style={[
        styles.button,
        { backgroundColor: t.chipBg, borderColor: t.cardBorder },
        disabled ? styles.off : soft(t, 'raiseSm'),
      ]}
    >
      <Text style={[styles.glyph, { color: t.textPrimary }]}>{glyph}</Text>
    </Pressable>
  )
}

/**
 * The hidden overflow keeps the Android ripple inside the rounded corners.
 */
const styles = StyleSheet.create({
  button: {
    width: 44,
    height: 44,
    borderWidth: 1,
    borderRadius: 10,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
  off: { opacity: 0.45 },
  glyph: { fontFamily: fonts.semibold, fontSize: 14 },
})
