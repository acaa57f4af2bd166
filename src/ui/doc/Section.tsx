import { StyleSheet, Text } from 'react-native'
import { usePlate } from '../surfaces/plate'
import { fonts, textSize, useTheme } from '../theme/theme'

/** The heading of a section, in the letters that it is given: "ITEMS". */
export function Section({ children }: { children: string }) {
  return (
    <Text style={[styles.heading, { color: useTheme().textTertiary }, usePlate()]} role="heading">
      {children}
    </Text>
  )
}

const styles = StyleSheet.create({
  heading: {
    fontFamily: fonts.semibold,
    fontSize: textSize.label,
    marginTop: 14,
    marginBottom: 8,
  },
})
