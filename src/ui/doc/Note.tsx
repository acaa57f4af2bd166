/*
 * Sets a text in a bordered box and leaves it to Folded how much is shown at first. With whole
 * set, Folded is told to keep nothing back.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Folded } from '../Folded'
import { fonts, textSize, useTheme } from '../theme/theme'

interface NoteProps {
  /** It answers a press, or refuses: nothing of it is folded away. */
  whole?: boolean
  children: ReactNode
}

export function Note({ whole = false, children }: NoteProps) {
  const t = useTheme()
  return (
    <View style={[styles.box, { backgroundColor: t.chipBg, borderColor: t.cardBorder }]}>
      <Folded lineHeight={17} whole={whole} style={[styles.text, { color: t.textSecondary }]}>
        {children}
      </Folded>
    </View>
  )
}

/**
 * The line height of 17 is also passed to Folded as a number; keep the two equal.
 */
const styles = StyleSheet.create({
  box: { borderWidth: 1, borderRadius: 13, padding: 14, marginBottom: 14 },
  text: { fontFamily: fonts.medium, fontSize: textSize.label, lineHeight: 17 },
})
