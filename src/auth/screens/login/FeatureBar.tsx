/*
 * Lays out a fixed list of selling points in one bordered row, each an icon beside a title and a
 * line of text. The list holds the words and an icon key; the component adds the theme's colours,
 * passes the key to BarIcon and translates the words as it renders.
 */
import { StyleSheet, Text, View } from 'react-native'
import { tr, trk } from '#/i18n/tr'
import { fonts, soft, useTheme } from '#/ui/theme/theme'
import { BarIcon } from './BarIcon'

/**
 * Built once when the module loads, so the words go through trk here and through tr at render. k
 * is both React's key and BarIcon's choice of picture, so it must be unique in this list; 'lock'
 * is drawn by BarIcon's default case.
 */
const FEATURES = [
  {
    k: 'flag',
    title: trk('Made for India'),
    line: trk('100% GST compliant with E-Invoice, E-Way Bill & HSN/SAC support'),
  },
  {
    k: 'rupee',
    title: trk('All Your Business'),
    line: trk('Billing, Inventory, Accounting, Banking, GST, Reports and much more'),
  },
  {
    k: 'lock',
    title: trk('Bank-Grade Security'),
    line: trk('Your data is encrypted and always protected'),
  },
  {
    k: 'team',
    title: trk('Built for Teams'),
    line: trk('Multi-user access with granular roles & permissions'),
  },
  {
    k: 'support',
    title: trk('Expert Support'),
    line: trk('Dedicated support in your language'),
  },
]

export function FeatureBar() {
  const t = useTheme()
  return (
    <View
      style={[
        styles.bar,
        { backgroundColor: t.surface, borderColor: t.cardBorder },
        soft(t, 'edge'),
      ]}
    >
      {FEATURES.map(({ k, title, line }, at) => (
        <View
          key={k}
          style={[styles.item, at > 0 && [styles.ruled, { borderLeftColor: t.divider }]]}
        >
          <View style={styles.icon}>
            <BarIcon k={k} c={t.accent} />
          </View>
          <View style={styles.words}>
            <Text style={[styles.title, { color: t.textPrimary }]}>{tr(title)}</Text>
            <Text style={[styles.line, { color: t.textSecondary }]}>{tr(line)}</Text>
          </View>
        </View>
      ))}
    </View>
  )
}

/**
 * Items share the width equally through flex: 1. The divider is a left border put on items after
 * the first, so five items show four rules and none at the bar's outer edge.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    width: '100%',
    maxWidth: 1200,
    alignSelf: 'center',
    borderWidth: 1,
    borderRadius: 14,
    paddingVertical: 14,
    marginTop: 18,
  },
  item: { flex: 1, flexDirection: 'row', gap: 10, paddingHorizontal: 14 },
  ruled: { borderLeftWidth: StyleSheet.hairlineWidth },
  icon: { width: 24, alignItems: 'center' },
  words: { flex: 1 },
  title: { fontFamily: fonts.semibold, fontSize: 12.5, lineHeight: 18 },
  line: { fontFamily: fonts.medium, fontSize: 11, lineHeight: 15, marginTop: 2 },
})
