/*
 * Shows its text in the semibold body style and the primary colour, as a heading to screen
 * readers.
 */
import { StyleSheet, Text } from 'react-native'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'

export function CardTitle({ children }: { children: string }) {
  return (
    <Text role="heading" style={[styles.title, { color: useTheme().textPrimary }]}>
      {children}
    </Text>
  )
}

const styles = StyleSheet.create({
  title: { fontFamily: fonts.semibold, fontSize: textSize.body },
})
