/*
 * Sets a label and its figure side by side in the paper's fixed colours, for the lines and totals
 * of a bill.
 */
import { StyleSheet, Text, View } from 'react-native'
import { fonts, paper } from '#/ui/theme/theme'

interface RowProps {
  label: string
  value: string
  strong?: boolean | undefined
}

/** A line of the paper with its figure at the right edge. */
export function Row({ label, value, strong }: RowProps) {
  // Label and figure share one look, so their line heights agree. The label takes the spare width,
  // which pushes the figure to the right edge.
  const look = strong ? styles.strong : styles.plain
  return (
    <View style={styles.row}>
      <Text style={[look, styles.label]}>{label}</Text>
      <Text style={look}>{value}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12 },
  label: { flex: 1 },
  plain: { color: paper.ink, fontFamily: fonts.medium, fontSize: 13, lineHeight: 19 },
  strong: { color: paper.ink, fontFamily: fonts.semibold, fontSize: 17, lineHeight: 26 },
})
