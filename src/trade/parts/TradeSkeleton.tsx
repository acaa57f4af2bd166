import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { control, useTheme } from '#/ui/theme/theme'

/** Stands where trade boxes will be. */
export function TradeSkeleton({ rows = 2 }: { rows?: number }) {
  const t = useTheme()
  return (
    <View role="progressbar" aria-label={tr('Loading')} accessible style={styles.column}>
      {Array.from({ length: rows }, (_, row) => (
        <View key={row} style={[styles.bar, { backgroundColor: t.divider }]} />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  column: { gap: 8 },
  bar: { height: control.chip, borderRadius: 9, opacity: 0.6 },
})
