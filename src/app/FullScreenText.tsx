import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { fonts, useTheme } from '../ui/theme/theme'

interface FullScreenTextProps {
  text: string
  /** What can be done about it, if anything. */
  children?: ReactNode
}

/** One sentence in the place of the whole application. */
export function FullScreenText({ text, children }: FullScreenTextProps) {
  const { appBg, textPrimary } = useTheme()
  return (
    <View style={[styles.page, { backgroundColor: appBg }]}>
      <Text style={[styles.text, { color: textPrimary }]}>{text}</Text>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 18, padding: 24 },
  text: {
    maxWidth: 480,
    fontFamily: fonts.heading,
    fontSize: 18,
    lineHeight: 26,
    textAlign: 'center',
  },
})
