/*
 * Sets the text style shared by the cards here, with the theme's ink chosen by `as`.
 */
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'

interface SayProps {
  /**
   * Left out, the text takes the secondary ink; `strong` also changes font and size.
   */
  as?: 'strong' | 'dim' | 'danger' | undefined
  style?: StyleProp<TextStyle>
  children: ReactNode
}

/** Running text on a card. */
export function Say({ as, style, children }: SayProps) {
  const t = useTheme()
  const ink = { strong: t.textPrimary, dim: t.textTertiary, danger: t.danger }
  // Later entries win in a style array, so a caller's `style` can override even the ink.
  return (
    <Text
      style={[
        styles.text,
        as === 'strong' && styles.strong,
        { color: as ? ink[as] : t.textSecondary },
        style,
      ]}
    >
      {children}
    </Text>
  )
}

const styles = StyleSheet.create({
  text: { fontFamily: fonts.medium, fontSize: textSize.label, lineHeight: 18, marginTop: 4 },
  strong: { fontFamily: fonts.semibold, fontSize: 14, lineHeight: 20 },
})
