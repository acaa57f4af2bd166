/*
 * Draws one label and its value as a line of a sum, with both in the same type and colour.
 */
import { StyleSheet, Text, View } from 'react-native'
import { Money } from '#/ui/Money'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'

interface SumRowProps {
  label: string
  value: string
  /**
   * These names are also keys of the theme, where the colour is looked up directly.
   */
  tone?: 'warning' | 'danger' | 'success' | undefined
  isTotal?: boolean
}

/** A line of a sum: what, and how much. */
export function SumRow({ label, value, tone, isTotal = false }: SumRowProps) {
  const t = useTheme()
  // A tone wins over `isTotal` for the colour alone: a total in 'danger' takes that colour but
  // keeps the larger, bolder type.
  const ink = { color: tone ? t[tone] : isTotal ? t.textPrimary : t.textSecondary }
  const text = [isTotal ? styles.total : styles.text, ink]
  return (
    <View style={styles.row}>
      <Text style={[text, styles.label]}>{label}</Text>
      <Money style={text}>{value}</Money>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12, paddingVertical: 4 },
  label: { flex: 1 },
  text: { fontFamily: fonts.medium, fontSize: textSize.label, lineHeight: 19 },
  total: { fontFamily: fonts.semibold, fontSize: textSize.body, lineHeight: 20 },
})
