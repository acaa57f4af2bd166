/*
 * Draws text in one of three looks, each a font style paired with a theme colour. In the style
 * list the look comes first, then what `usePlate` gives, then the caller's `style`, so the later
 * one wins where two set the same property.
 */
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native'
import { usePlate } from '../surfaces/plate'
import { fonts, textSize, useTheme } from '../theme/theme'

interface BodyProps {
  dim?: boolean | undefined
  /** Wins over `dim`. */
  strong?: boolean | undefined
  style?: StyleProp<TextStyle>
  /** The most lines that it may take. */
  lines?: number | undefined
  children?: ReactNode
}

/** Running text. */
export function Body({ dim, strong, style, lines, children }: BodyProps) {
  const t = useTheme()
  const look = strong
    ? [styles.strong, { color: t.textPrimary }]
    : dim
      ? [styles.dim, { color: t.textTertiary }]
      : [styles.plain, { color: t.textSecondary }]
  return (
    <Text style={[look, usePlate(), style]} numberOfLines={lines}>
      {children}
    </Text>
  )
}

/**
 * Each look has its own line height: a `style` that enlarges the font should bring a line height
 * too.
 */
const styles = StyleSheet.create({
  strong: { fontFamily: fonts.semibold, fontSize: 13.5, lineHeight: 19 },
  dim: { fontFamily: fonts.medium, fontSize: 11, lineHeight: 15 },
  plain: { fontFamily: fonts.medium, fontSize: textSize.chip, lineHeight: 18 },
})
