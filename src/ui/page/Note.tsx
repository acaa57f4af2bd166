/*
 * Draws a coloured box whose text goes through `Folded`. The tone decides the colours and also
 * whether the text may be folded.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Folded } from '../Folded'
import { type ThemeTokens, fonts, textSize, useTheme } from '../theme/theme'

type Tone = 'accent' | 'warning'

interface NoteProps {
  tone?: Tone | undefined
  /** It answers a press, or refuses: nothing of it is folded away. */
  whole?: boolean
  children?: ReactNode
}

/**
 * `accent` differs from no tone only in its border; `warning` keeps the usual border and changes
 * fill and ink.
 */
function coloursOf(t: ThemeTokens, tone: Tone | undefined) {
  if (tone === 'warning') return { fill: t.warningBg, border: t.cardBorder, ink: t.warning }
  const border = tone === 'accent' ? t.accent : t.cardBorder
  return { fill: t.chipBg, border, ink: t.textSecondary }
}

/** A boxed remark. */
export function Note({ tone, whole = false, children }: NoteProps) {
  const { fill, border, ink } = coloursOf(useTheme(), tone)
  // A tone makes the note whole by itself: with `tone` accent and `whole` false, `Folded` still
  // gets true.
  return (
    <View style={[styles.box, { backgroundColor: fill, borderColor: border }]}>
      <Folded
        lineHeight={17}
        whole={whole || tone !== undefined}
        style={[styles.text, { color: ink }]}
      >
        {children}
      </Folded>
    </View>
  )
}

/**
 * The line height is the 17 that `Folded` is given above; change both together.
 */
const styles = StyleSheet.create({
  box: { borderWidth: 1, borderRadius: 13, padding: 13, marginBottom: 14 },
  text: { fontFamily: fonts.medium, fontSize: textSize.label, lineHeight: 17 },
})
