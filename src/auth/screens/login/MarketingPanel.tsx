/*
 * Presents the product in a column: logo and name, a hero, a headline, a summary and a list of
 * points. It takes no props and holds no state; the theme, the plate style and the app mode shape
 * what is drawn. WideLogin places it beside the card and wraps it in OnGround, which comes from
 * the same module as usePlate.
 */
import { StyleSheet, Text, View } from 'react-native'
import { APP_MODE } from '#/app/mode'
import { tr, trk } from '#/i18n/tr'
import { AnimatedLogo } from '#/ui/icons/AnimatedLogo'
import { Wordmark } from '#/ui/icons/Wordmark'
import { usePlate } from '#/ui/surfaces/plate'
import { SoftObjectsHero } from '#/ui/surfaces/SoftObjectsHero'
import { fonts, useTheme } from '#/ui/theme/theme'

/**
 * Translated by tr at render. The untranslated string also serves as the React key, so two equal
 * points would clash.
 */
const POINTS = [
  trk('100% GST Compliant'),
  trk('E-Invoicing & E-Way Bill Ready'),
  trk('Secure & Reliable'),
  trk('Your data is secured with enterprise-grade encryption'),
]

/** What the application is, beside the sign-in on a wide screen. */
export function MarketingPanel() {
  const t = useTheme()
  // Put last in the style arrays of the headline, the summary and the points, so it wins where it
  // sets the same property as they do.
  const plate = usePlate()
  return (
    <View style={styles.panel}>
      <View style={styles.brand}>
        <AnimatedLogo size={46} />
        <View>
          <Wordmark t={t} style={styles.name} />
          {APP_MODE !== 'counter' && (
            <Text style={[styles.tagline, { color: t.accent }]}>
              {tr('Say it. Check it. Bill it.')}
            </Text>
          )}
        </View>
      </View>
      <SoftObjectsHero height={180} />
      <Text role="heading" style={[styles.headline, { color: t.textPrimary }, plate]}>
        {tr('Bill in seconds. GST done right.')}{' '}
        <Text style={{ color: t.accent }}>{tr("Built for Bharat's businesses.")}</Text>
      </Text>
      <Text style={[styles.sub, { color: t.textSecondary }, plate]}>
        {tr('Billing, GST, stock, accounts and payments — one app, even offline.')}
      </Text>
      {POINTS.map((point) => (
        <View key={point} style={styles.point}>
          <View style={[styles.dot, { backgroundColor: t.accent }]} />
          <Text style={[styles.pointText, { color: t.textPrimary }, plate]}>{tr(point)}</Text>
        </View>
      ))}
    </View>
  )
}

/**
 * The dot's radius is half its side of 7, which makes it a circle. pointText needs flexShrink: 1
 * to wrap inside its row, as React Native's default of 0 would let a long point run past the edge.
 */
const styles = StyleSheet.create({
  panel: { flex: 1, gap: 10 },
  brand: { flexDirection: 'row', alignItems: 'center', gap: 13 },
  name: { fontFamily: fonts.bold, fontSize: 24, letterSpacing: 0.5 },
  tagline: { fontFamily: fonts.medium, fontStyle: 'italic', fontSize: 12, marginTop: 2 },
  headline: { fontFamily: fonts.heading, fontSize: 30, lineHeight: 40, marginTop: 6 },
  sub: { fontFamily: fonts.medium, fontSize: 14.5, lineHeight: 22, marginBottom: 6 },
  point: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  dot: { width: 7, height: 7, borderRadius: 3.5 },
  pointText: { flexShrink: 1, fontFamily: fonts.medium, fontSize: 13.5, lineHeight: 20 },
})
