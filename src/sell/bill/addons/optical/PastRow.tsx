/*
 * Draws one line of text with its buttons beside it, under a thin rule. The line and text colours
 * come from the theme at render, so they are set apart from the fixed styles.
 */
import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'

interface PastRowProps {
  text: string
  /** Its buttons. */
  children: ReactNode
}

/** An eye test or an earlier prescription, and what can be done with it. */
export function PastRow({ text, children }: PastRowProps) {
  const t = useTheme()
  return (
    <View style={[styles.row, { borderTopColor: t.divider }]}>
      <Text style={[styles.text, { color: t.textSecondary }]}>{text}</Text>
      <View style={styles.buttons}>{children}</View>
    </View>
  )
}

/**
 * The text claims 200 before it grows. With buttons 120 wide and the gap of 8, a row narrower than
 * 328 puts them underneath.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 8,
    paddingVertical: 8,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  buttons: { flexDirection: 'row', gap: 8 },
  text: {
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: 200,
    fontFamily: fonts.medium,
    fontSize: textSize.label,
    lineHeight: 17,
  },
})
