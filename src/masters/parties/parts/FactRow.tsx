/*
 * Draws a label with an optional quiet line under it, and a figure at the right edge. The words
 * take the free width, so the figure keeps its place however long the label is.
 */
import { StyleSheet, Text, View } from 'react-native'
import { Words } from '#/ui/Words'
import { Money } from '#/ui/Money'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'

interface FactRowProps {
  label: string
  about?: string | undefined
  /** An amount, or a number of things. */
  figure: string
  /**
   * Used as a key of the theme, so a new tone must be a colour name there; left out, the figure
   * takes textPrimary. It colours the figure alone, while isLate colours the label.
   */
  tone?: 'success' | 'danger' | undefined
  /**
   * The hairline is drawn above a row, so the first one goes without and no line hangs below the
   * last.
   */
  isFirst?: boolean
  /** Its day has passed. */
  isLate?: boolean
}

/** One line of a party's history, with its figure at the right. */
export function FactRow(props: FactRowProps) {
  const { label, about, figure, tone, isFirst = false, isLate = false } = props
  const t = useTheme()
  return (
    <View style={[styles.row, !isFirst && styles.next, { borderTopColor: t.divider }]}>
      <View style={styles.words}>
        <Text style={[styles.label, { color: isLate ? t.danger : t.textPrimary }]}>{label}</Text>
        {about ? <Words tone="quiet">{about}</Words> : null}
      </View>
      <Money style={[styles.label, { color: t[tone ?? 'textPrimary'] }]}>{figure}</Money>
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 48,
    paddingHorizontal: 14,
    paddingVertical: 9,
  },
  next: { borderTopWidth: StyleSheet.hairlineWidth },
  words: { flex: 1, minWidth: 0, gap: 2 },
  label: { fontFamily: fonts.semibold, fontSize: textSize.body },
})
