/*
 * Draws one line with a label on the left and a figure on the right. The value arrives as finished
 * text; nothing is worked out or formatted here.
 */
import { StyleSheet, Text, View } from 'react-native'
import { Money } from '../Money'
import { fonts, useTheme } from '../theme/theme'

interface KVProps {
  label: string
  value: string
  /** For a total. */
  strong?: boolean | undefined
}

/** What something is, and how much. */
export function KV({ label, value, strong = false }: KVProps) {
  const t = useTheme()
  return (
    <View style={styles.row}>
      <Text style={[styles.label, { color: t.textSecondary }]}>{label}</Text>
      <Money style={[styles.value, strong && styles.strong, { color: t.textPrimary }]}>
        {value}
      </Money>
    </View>
  )
}

/**
 * Strong is laid over value in the style list, so its size of 13.5 replaces 12.5. The value may
 * shrink, which keeps a long one inside the row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 10 },
  label: { fontFamily: fonts.medium, fontSize: 12 },
  value: { flexShrink: 1, fontFamily: fonts.semibold, fontSize: 12.5, textAlign: 'right' },
  strong: { fontFamily: fonts.bold, fontSize: 13.5 },
})
