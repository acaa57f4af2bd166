/*
 * Shows a short word in a small rounded label; children must be a plain string.
 */
import { StyleSheet, Text, View } from 'react-native'
import { fonts, useTheme } from '#/ui/theme/theme'

export function Pill({ children }: { children: string }) {
  const t = useTheme()
  return (
    <View style={[styles.pill, { backgroundColor: t.chipBg }]}>
      <Text style={[styles.text, { color: t.textSecondary }]}>{children}</Text>
    </View>
  )
}

/**
 * The radius is far larger than half the height, which makes the ends fully round at any text
 * length.
 */
const styles = StyleSheet.create({
  pill: { borderRadius: 999, paddingHorizontal: 9, paddingVertical: 2 },
  text: { fontFamily: fonts.semibold, fontSize: 10 },
})
