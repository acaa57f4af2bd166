import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { useTheme } from '../theme/theme'

export function LoadingRows({ rows = 4 }: { rows?: number | undefined }) {
  const t = useTheme()
  const bar = { backgroundColor: t.divider }
  return (
    <View role="progressbar" aria-label={tr('Loading')} accessible>
      {Array.from({ length: rows }, (_, row) => (
        <View
          key={row}
          style={[styles.card, { backgroundColor: t.surface2, borderColor: t.divider }]}
        >
          <View style={[styles.bar, styles.title, bar]} />
          <View style={[styles.bar, styles.detail, bar]} />
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  card: { borderWidth: 1, borderRadius: 12, padding: 15, marginBottom: 10 },
  bar: { height: 10, borderRadius: 5 },
  title: { width: '52%' },
  detail: { width: '32%', marginTop: 8 },
})
