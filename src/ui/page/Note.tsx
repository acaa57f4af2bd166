import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { type ThemeTokens, fonts, textSize, useTheme } from '../theme/theme'

type Tone = 'accent' | 'warning'

interface NoteProps {
  tone?: Tone | undefined
  children?: ReactNode
}

function coloursOf(t: ThemeTokens, tone: Tone | undefined) {
  if (tone === 'warning') return { fill: t.warningBg, border: t.cardBorder, ink: t.warning }
  const border = tone === 'accent' ? t.accent : t.cardBorder
  return { fill: t.chipBg, border, ink: t.textSecondary }
}

/** A boxed remark. */
export function Note({ tone, children }: NoteProps) {
  const { fill, border, ink } = coloursOf(useTheme(), tone)
  return (
    <View style={[styles.box, { backgroundColor: fill, borderColor: border }]}>
      <Text style={[styles.text, { color: ink }]}>{children}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  box: { borderWidth: 1, borderRadius: 13, padding: 13, marginBottom: 14 },
  text: { fontFamily: fonts.medium, fontSize: textSize.label, lineHeight: 17 },
})
