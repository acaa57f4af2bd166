/*
 * Draws one row of two texts in the primary ink, the name in bold and the other in semibold,
 * aligned to the right.
 */
import { StyleSheet, Text, View } from 'react-native'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'

/** What a record is known by, over its facts. */
export function Head({ name, what }: { name: string; what: string }) {
  const t = useTheme()
  return (
    <View style={styles.row}>
      <Text style={[styles.name, { color: t.textPrimary }]}>{name}</Text>
      <Text style={[styles.what, { color: t.textPrimary }]}>{what}</Text>
    </View>
  )
}

/**
 * Both texts may shrink, so a long one wraps instead of pushing the other out.
 */
const styles = StyleSheet.create({
  row: {
    flexGrow: 1,
    flexShrink: 1,
    flexDirection: 'row',
    justifyContent: 'space-between',
    gap: 10,
    marginBottom: 2,
  },
  name: { flexShrink: 1, fontFamily: fonts.bold, fontSize: textSize.body },
  what: { flexShrink: 1, fontFamily: fonts.semibold, fontSize: textSize.body, textAlign: 'right' },
})
