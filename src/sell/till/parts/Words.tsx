/*
 * Shows a short message in the theme's colours. With a tone it takes that colour and a screen
 * reader announces its changes politely; without one it stays quiet.
 */
import { StyleSheet, Text } from 'react-native'
import { fonts, type ThemeTokens, useTheme } from '#/ui/theme/theme'

interface WordsProps {
  tone?: keyof Pick<ThemeTokens, 'danger' | 'success'> | undefined
  children: string
}

export function Words({ tone, children }: WordsProps) {
  const t = useTheme()
  return (
    <Text
      style={[styles.words, { color: tone ? t[tone] : t.textSecondary }]}
      aria-live={tone ? 'polite' : 'off'}
    >
      {children}
    </Text>
  )
}

const styles = StyleSheet.create({
  words: { fontFamily: fonts.medium, fontSize: 14, lineHeight: 20 },
})
