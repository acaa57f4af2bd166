/*
 * Draws a line of text that can be pressed, in the theme's accent ink, and dims it to 0.6 while it
 * is held down.
 */
import { Pressable, StyleSheet, Text } from 'react-native'
import { fonts, useTheme } from '#/ui/theme/theme'

/** The text button under a pad. */
export function PadLink({ label, onPress }: { label: string; onPress: () => void }) {
  const { accentInk } = useTheme()
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [styles.link, { opacity: pressed ? 0.6 : 1 }]}
    >
      <Text style={[styles.label, { color: accentInk }]}>{label}</Text>
    </Pressable>
  )
}

/**
 * The `minHeight` of 44 keeps the area to press much taller than the text of size 14.
 */
const styles = StyleSheet.create({
  link: { minHeight: 44, paddingHorizontal: 14, alignItems: 'center', justifyContent: 'center' },
  label: { fontFamily: fonts.semibold, fontSize: 14, textAlign: 'center' },
})
