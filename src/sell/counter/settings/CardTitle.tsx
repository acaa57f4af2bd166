import { StyleSheet, Text } from 'react-native'
import { fonts, useTheme } from '#/ui/theme/theme'

interface CardTitleProps {
  /** Heads a further part of the card, apart from the one above it. */
  part?: boolean
  children: string
}

export const CardTitle = ({ part = false, children }: CardTitleProps) => (
  <Text
    style={[styles.title, part && styles.part, { color: useTheme().textPrimary }]}
    role="heading"
  >
    {children}
  </Text>
)

const styles = StyleSheet.create({
  title: { fontFamily: fonts.heading, fontSize: 15.5, lineHeight: 22, marginTop: 2 },
  part: { marginTop: 18 },
})
