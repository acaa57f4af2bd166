import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, type ViewStyle } from 'react-native'
import { fonts, ripple, useTheme } from '#/ui/theme/theme'

interface BandProps {
  text: string
  ink: string
  /** Its fill and its edge. */
  ground: ViewStyle
  /** Says what a press does. */
  end: ReactNode
  onPress: () => void
}

/** One sentence that stays on the sale screen until it is pressed. */
export function Band({ text, ink, ground, end, onPress }: BandProps) {
  const t = useTheme()
  return (
    <Pressable
      role="button"
      onPress={onPress}
      android_ripple={ripple(t.textPrimary)}
      style={[styles.box, ground]}
    >
      <Text style={[styles.words, { color: ink }]} aria-live="polite">
        {text}
      </Text>
      {end}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    minHeight: 48,
    borderRadius: 12,
    overflow: 'hidden',
    paddingHorizontal: 14,
    paddingVertical: 8,
  },
  words: { flexShrink: 1, fontFamily: fonts.semibold, fontSize: 14.5, lineHeight: 20 },
})
