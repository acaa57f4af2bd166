import { StyleSheet, Text } from 'react-native'
import { fonts, useTheme } from '../../../ui/theme/theme'

/** The heading of a card, or of a part of one. */
export const CardTitle = ({ children }: { children: string }) => (
  <Text style={[styles.title, { color: useTheme().textPrimary }]} role="heading">
    {children}
  </Text>
)

const styles = StyleSheet.create({
  title: { fontFamily: fonts.heading, fontSize: 15.5, lineHeight: 22, marginTop: 2 },
})
