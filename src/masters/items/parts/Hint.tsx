/*
 * Draws a small line of text in the colour of its tone, and makes one in the danger tone a polite
 * live region, which screen readers read out without interrupting.
 */
import type { ReactNode } from 'react'
import { StyleSheet, Text } from 'react-native'
import { usePlate } from '../../../ui/surfaces/plate'
import { fonts, textSize, useTheme } from '../../../ui/theme/theme'

interface HintProps {
  tone?: 'danger' | 'warning' | undefined
  children: ReactNode
}

/** A sentence under a field. */
export function Hint({ tone, children }: HintProps) {
  const t = useTheme()
  // The tone is itself the name of a theme colour, so a new tone needs a colour of that name.
  const color = tone ? t[tone] : t.textTertiary
  return (
    <Text
      style={[styles.text, { color }, usePlate()]}
      {...(tone === 'danger' && { 'aria-live': 'polite' })}
    >
      {children}
    </Text>
  )
}

const styles = StyleSheet.create({
  text: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 17 },
})
