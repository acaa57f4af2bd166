/*
 * Draws a small outlined button in the accent colour of the theme and leaves what a press does to
 * its caller.
 */
import { Pressable, StyleSheet, Text } from 'react-native'
import { tr } from '#/i18n/tr'
import { fonts, slop, textSize, useTheme } from '#/ui/theme/theme'

export function RemindButton({ onPress }: { onPress: () => void }) {
  const t = useTheme()
  return (
    <Pressable
      role="button"
      onPress={onPress}
      hitSlop={slop.chip}
      style={({ pressed }) => [styles.button, { borderColor: t.accent }, pressed && styles.pressed]}
    >
      <Text style={[styles.label, { color: t.accent }]}>{tr('Remind')}</Text>
    </Pressable>
  )
}

/**
 * Made once when the module loads, so the accent colour is not here: it is known only in render,
 * from useTheme.
 */
const styles = StyleSheet.create({
  button: { borderWidth: 1, borderRadius: 9, paddingHorizontal: 11, paddingVertical: 7 },
  pressed: { opacity: 0.7 },
  label: { fontFamily: fonts.semibold, fontSize: textSize.chip },
})
