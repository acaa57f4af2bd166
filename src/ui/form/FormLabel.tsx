import { StyleSheet, Text } from 'react-native'
import { fonts, textSize, useTheme } from '../theme/theme'

/** Stands above a field or a choice. */
export function FormLabel({ children }: { children: string }) {
  return <Text style={[styles.label, { color: useTheme().textTertiary }]}>{children}</Text>
}

const styles = StyleSheet.create({
  label: { fontFamily: fonts.semibold, fontSize: textSize.label, marginBottom: 5 },
})
