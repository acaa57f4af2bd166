import { StyleSheet, Text } from 'react-native'
import { usePlate } from '../surfaces/plate'
import { fonts, textSize, useTheme } from '../theme/theme'

/** Stands above a field or a choice. */
export function FormLabel({ children }: { children: string }) {
  return (
    <Text style={[styles.label, { color: useTheme().textTertiary }, usePlate()]}>{children}</Text>
  )
}

const styles = StyleSheet.create({
  label: {
    fontFamily: fonts.semibold,
    fontSize: textSize.label,
    // Indian letters are taller: boxes side by side would start at different heights.
    lineHeight: 17,
    marginBottom: 5,
  },
})
