/*
 * Draws its text as a heading, for screen readers too.
 */
import { StyleSheet, Text } from 'react-native'
import { usePlate } from '../surfaces/plate'
import { fonts, textSize, useTheme } from '../theme/theme'

/** A small heading in capitals. */
export function Section({ children }: { children: string }) {
  // The children must be a single string: text mixed with a value in braces arrives as an array,
  // which has no `toUpperCase`.
  return (
    <Text style={[styles.text, { color: useTheme().textTertiary }, usePlate()]} role="heading">
      {children.toUpperCase()}
    </Text>
  )
}

const styles = StyleSheet.create({
  text: {
    fontFamily: fonts.semibold,
    fontSize: textSize.label,
    letterSpacing: 0,
    marginTop: 4,
    marginBottom: 8,
  },
})
