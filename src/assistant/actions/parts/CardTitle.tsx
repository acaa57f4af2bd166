import { StyleSheet, Text } from 'react-native'
import { fonts, useTheme } from '#/ui/theme/theme'

/** Whom or what the card is about; nothing while that is not known. */
export function CardTitle({ children }: { children: string | null | undefined }) {
  const t = useTheme()
  return children ? <Text style={[styles.title, { color: t.textPrimary }]}>{children}</Text> : null
}

const styles = StyleSheet.create({
  title: { fontFamily: fonts.bold, fontSize: 17 },
})
