/*
 * Lays out one line of a summary, with the label on the left and the amount, drawn by Money, on
 * the right.
 */
import { StyleSheet, Text, View } from 'react-native'
import { Money } from '../Money'
import { type Colour, fonts, useTheme } from '../theme/theme'

interface RowProps {
  label: string
  /**
   * Text that is ready to show; Row does no formatting of its own.
   */
  value: string
  /** For a total. */
  strong?: boolean | undefined
  /**
   * Colours the value alone; the label keeps the secondary colour.
   */
  tone?: Colour | undefined
}

/** What something is, and how much. */
export function Row({ label, value, strong = false, tone = 'textPrimary' }: RowProps) {
  const t = useTheme()
  return (
    <View style={styles.row}>
      <Text style={[styles.label, strong && styles.strongLabel, { color: t.textSecondary }]}>
        {label}
      </Text>
      <Money style={[styles.value, strong && styles.strongValue, { color: t[tone] }]}>
        {value}
      </Money>
    </View>
  )
}

/**
 * The label's `flex: 1` takes the spare width and pushes the values to the right edge.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingVertical: 4 },
  label: { flex: 1, fontFamily: fonts.medium, fontSize: 12.5 },
  strongLabel: { fontFamily: fonts.semibold },
  value: { fontFamily: fonts.semibold, fontSize: 12.5 },
  strongValue: { fontFamily: fonts.bold, fontSize: 14 },
})
