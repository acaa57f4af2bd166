/*
 * Renders a single string as small semibold text in the theme's danger colour, read through
 * useTheme at each render.
 */
import { StyleSheet, Text } from 'react-native'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'

/** What the owner takes upon himself. */
export function DangerText({ children }: { children: string }) {
  return <Text style={[styles.text, { color: useTheme().danger }]}>{children}</Text>
}

const styles = StyleSheet.create({
  text: { fontFamily: fonts.semibold, fontSize: textSize.chip, lineHeight: 18, marginTop: 8 },
})
