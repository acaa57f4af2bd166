import { StyleSheet, Text } from 'react-native'
import { fonts, useTheme } from '#/ui/theme/theme'

/** What a step of the scan is about. */
export function Title({ children }: { children: string }) {
  return (
    <Text role="heading" style={[styles.title, { color: useTheme().textPrimary }]}>
      {children}
    </Text>
  )
}

const styles = StyleSheet.create({
  title: { fontFamily: fonts.bold, fontSize: 16, lineHeight: 22 },
})
