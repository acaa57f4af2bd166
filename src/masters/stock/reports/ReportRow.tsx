import { StyleSheet, Text, View } from 'react-native'
import { paiseOrDash } from '#/billing/units'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'

interface ReportRowProps {
  label: string
  /** An amount in paise; null for one that nobody knows. */
  value: number | string | null
  sub?: string
  /** The first of its card has no line above it. */
  first: boolean
}

/** A line of a stock report: what, how much, and what else there is to it. */
export function ReportRow({ label, value, sub, first }: ReportRowProps) {
  const t = useTheme()
  return (
    <View style={[styles.row, !first && [styles.ruled, { borderTopColor: t.divider }]]}>
      <View style={styles.line}>
        <Text style={[styles.label, { color: t.textPrimary }]}>{label}</Text>
        <Text style={[styles.value, { color: t.textPrimary }]}>
          {typeof value === 'string' ? value : paiseOrDash(value)}
        </Text>
      </View>
      {sub ? <Text style={[styles.sub, { color: t.textSecondary }]}>{sub}</Text> : null}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { paddingVertical: 9, gap: 2 },
  ruled: { borderTopWidth: StyleSheet.hairlineWidth },
  line: { flexDirection: 'row', alignItems: 'baseline', gap: 10 },
  label: { flex: 1, minWidth: 0, fontFamily: fonts.medium, fontSize: textSize.body },
  value: { fontFamily: fonts.bold, fontSize: textSize.body, fontVariant: ['tabular-nums'] },
  sub: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 16 },
})
