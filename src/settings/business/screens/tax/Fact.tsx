/*
 * Draws one row with a label on the left and its value on the right, under a hairline in the
 * theme's divider colour.
 */
import { StyleSheet, Text, View } from 'react-native'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'

export function Fact({ label, value }: { label: string; value: string }) {
  const t = useTheme()
  return (
    <View style={[styles.row, { borderTopColor: t.divider }]}>
      <Text style={[styles.label, { color: t.textSecondary }]}>{label}</Text>
      <Text style={[styles.value, { color: t.textPrimary }]}>{value}</Text>
    </View>
  )
}

/**
 * The label takes at most half the row and does not shrink; a long value wraps in the rest.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    gap: 14,
    paddingVertical: 9,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  label: { flexShrink: 0, maxWidth: '50%', fontFamily: fonts.medium, fontSize: textSize.label },
  value: { flex: 1, textAlign: 'right', fontFamily: fonts.semibold, fontSize: textSize.label },
})
