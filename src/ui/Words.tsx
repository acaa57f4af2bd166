import { StyleSheet, Text } from 'react-native'
import { usePlate } from './surfaces/plate'
import { fonts, textSize, type ThemeTokens, useTheme } from './theme/theme'

type Tone = 'plain' | 'quiet' | 'accent' | 'warning' | 'danger' | 'success'

export const inkOf = (t: ThemeTokens, tone: Tone): string =>
  ({
    plain: t.textSecondary,
    quiet: t.textTertiary,
    accent: t.accentInk,
    warning: t.warning,
    danger: t.danger,
    success: t.success,
  })[tone]

interface WordsProps {
  tone?: Tone
  /** Read out as soon as it appears. */
  alert?: boolean
  children: string
}

/** A small line of text under or beside what it speaks of. */
export function Words({ tone = 'plain', alert = false, children }: WordsProps) {
  return (
    <Text
      style={[styles.text, { color: inkOf(useTheme(), tone) }, usePlate()]}
      {...(alert && { role: 'alert' })}
    >
      {children}
    </Text>
  )
}

const styles = StyleSheet.create({
  text: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 16 },
})
