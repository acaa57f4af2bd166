import { StyleSheet, Text, View } from 'react-native'
import { Money } from '#/ui/Money'
import { alpha, fonts, useTheme } from '#/ui/theme/theme'

/** Even the smallest share can be seen. */
const LEAST = 3

interface BarRowProps {
  label: string
  /** As it is shown. */
  amount: string
  /** How much of the track is filled, up to 100. */
  pct: number
  color: string
}

/** An amount with its share as a bar. */
export function BarRow({ label, amount, pct, color }: BarRowProps) {
  const t = useTheme()
  return (
    <View style={styles.row}>
      <View style={styles.words}>
        <Text numberOfLines={1} style={[styles.label, { color: t.textPrimary }]}>
          {label}
        </Text>
        <Money style={[styles.amount, { color: t.textPrimary }]}>{amount}</Money>
      </View>
      <View style={[styles.track, { backgroundColor: alpha(t.textTertiary, 0.18) }]}>
        <View
          style={[
            styles.bar,
            { backgroundColor: color, width: `${pct > 0 ? Math.max(LEAST, pct) : 0}%` },
          ]}
        />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { paddingVertical: 6 },
  words: { flexDirection: 'row', gap: 10, marginBottom: 5 },
  label: { flex: 1, fontFamily: fonts.medium, fontSize: 13 },
  amount: { fontFamily: fonts.semibold, fontSize: 13 },
  track: { height: 6, borderRadius: 3, overflow: 'hidden' },
  bar: { height: 6, borderRadius: 3 },
})
