/*
 * Draws a short label in a small bordered pill, where the tone colours the letters alone. A tag
 * without a tone reads as waiting.
 */
import { StyleSheet, Text, View } from 'react-native'
import { type Colour, fonts, textSize, useTheme } from '../theme/theme'

/** The state of a document: done, over, gone wrong, or still open. */
export interface DocTag {
  label: string
  tone?: 'done' | 'off' | 'bad' | 'wait' | undefined
}

/**
 * Names of theme colours, looked up in the current theme when drawn. A new tone in DocTag needs an
 * entry here.
 */
const COLOURS = {
  done: 'success',
  off: 'textTertiary',
  bad: 'danger',
  wait: 'warning',
} satisfies Record<string, Colour>

export function Tag({ label, tone = 'wait' }: DocTag) {
  const t = useTheme()
  return (
    <View style={[styles.pill, { backgroundColor: t.chipBg, borderColor: t.divider }]}>
      <Text style={[styles.label, { color: t[COLOURS[tone]] }]}>{label}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  pill: { borderWidth: 1, borderRadius: 6, paddingHorizontal: 7, paddingVertical: 2 },
  label: { fontFamily: fonts.bold, fontSize: textSize.small },
})
