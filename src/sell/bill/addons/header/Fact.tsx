/*
 * Draws one string inside a dashed, rounded outline that takes no presses, in colours read from
 * the theme.
 */
import { StyleSheet, Text, View } from 'react-native'
import { control, fonts, textSize, useTheme } from '#/ui/theme/theme'

/** Stands among the chips, and does nothing. */
export function Fact({ children }: { children: string }) {
  const t = useTheme()
  return (
    <View style={[styles.fact, { borderColor: t.divider }]}>
      <Text style={[styles.text, { color: t.textSecondary }]}>{children}</Text>
    </View>
  )
}

/**
 * The radius is half the least height, so one line of text sits between round ends; longer text
 * wraps and the box grows.
 */
const styles = StyleSheet.create({
  fact: {
    minHeight: control.chip,
    maxWidth: '100%',
    justifyContent: 'center',
    paddingHorizontal: 13,
    paddingVertical: 6,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: control.chip / 2,
  },
  text: { fontFamily: fonts.medium, fontSize: textSize.chip },
})
