/*
 * Draws a small label over a value that can be selected and, if asked, a chip that shares the
 * value alone, without its label. A share that fails is passed over without a message.
 */
import { StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { shareText } from '#/platform/share'
import { Chip } from '#/ui/doc/Chip'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'

interface ShareableFactProps {
  label: string
  /** Nothing is drawn without one. */
  value: string | null | undefined
  /**
   * Off unless asked for. The value can still be selected and copied by hand.
   */
  canShare?: boolean
}

/** A fact that people copy into another application. */
export function ShareableFact({ label, value, canShare = false }: ShareableFactProps) {
  // Has to stand above the early return, since hooks must run on every render in the same order.
  const t = useTheme()
  // An empty string counts as no value too, so callers can pass a field straight from a record
  // without checking it first.
  if (!value) return null
  return (
    <View style={styles.row}>
      <View style={styles.words}>
        <Text style={[styles.label, { color: t.textTertiary }]}>{label}</Text>
        <Text selectable style={[styles.value, { color: t.textPrimary }]}>
          {value}
        </Text>
      </View>
      {canShare && (
        <Chip label={tr('Share')} onPress={() => void shareText(value).catch(() => undefined)} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  words: { flex: 1, minWidth: 0, gap: 1 },
  label: { fontFamily: fonts.medium, fontSize: textSize.small },
  value: { fontFamily: fonts.semibold, fontSize: textSize.body },
})
