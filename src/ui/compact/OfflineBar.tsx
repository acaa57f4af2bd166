/*
 * Draws a strip with a dot and a sentence about the missing internet, and nothing at all while
 * online. It keeps no state and asks nothing of the network itself: the strip comes and goes with
 * the prop its caller passes down.
 */
import { StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { fonts, textSize, useTheme } from '../theme/theme'

/** Stands under a screen's header while the phone is offline. */
export function OfflineBar({ online }: { online: boolean }) {
  const t = useTheme()
  // This return has to stay below useTheme, because React needs the same hooks in the same order
  // on every render.
  if (online) return null
  return (
    <View
      role="status"
      style={[styles.bar, { backgroundColor: t.chipBg, borderBottomColor: t.cardBorder }]}
    >
      <View style={[styles.dot, { backgroundColor: t.warning }]} />
      <Text style={[styles.text, { color: t.textSecondary }]}>
        {tr("No internet — your bills are saved here and will sync when you're back online.")}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 9,
    paddingHorizontal: 14,
    paddingVertical: 9,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  dot: { width: 7, height: 7, borderRadius: 3.5 },
  text: { flex: 1, fontFamily: fonts.medium, fontSize: textSize.chip },
})
