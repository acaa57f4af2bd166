/*
 * Sets the animated tile beside the name, with the slogan under the name in builds that have one.
 * The width of the window chooses between two sets of sizes, and a turned or resized window
 * chooses anew.
 */
import { StyleSheet, View, useWindowDimensions } from 'react-native'
import { APP_MODE } from '#/app/mode'
import { tr } from '#/i18n/tr'
import { type ThemeTokens, fonts } from '../theme/theme'
import { AnimatedLogo } from './AnimatedLogo'
import { Wordmark } from './Wordmark'
import { Fitted } from '../Fitted'

/**
 * Settled once when the module loads, as the mode belongs to the build.
 */
const slogan = APP_MODE !== 'counter'

interface BrandProps {
  t: ThemeTokens
  /** Size of the logo; a narrow window has its own. */
  size?: number
}

/** Logo and name, at the top of the pages that a person sees before the shop's own. */
export function Brand({ t, size = 40 }: BrandProps) {
  // Below 360 points the logo is 30, whatever `size` the caller gave.
  const narrow = useWindowDimensions().width < 360
  return (
    <View style={styles.row}>
      <AnimatedLogo size={narrow ? 30 : size} />
      <View style={styles.words}>
        <Wordmark t={t} style={narrow ? styles.nameNarrow : styles.name} numberOfLines={1} />
        {slogan && (
          <Fitted
            style={[narrow ? styles.sloganNarrow : styles.slogan, { color: t.accent }]}
            least={0.75}
          >
            {tr('Say it. Check it. Bill it.')}
          </Fitted>
        )}
      </View>
    </View>
  )
}

/**
 * React Native shrinks nothing by itself: without `flexShrink` a long name would push past the
 * row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 11, flexShrink: 1 },
  words: { flexShrink: 1 },
  name: { fontFamily: fonts.bold, fontSize: 19, letterSpacing: 0.5 },
  nameNarrow: { fontFamily: fonts.bold, fontSize: 15.5, letterSpacing: 0.2 },
  slogan: { fontFamily: fonts.medium, fontStyle: 'italic', fontSize: 10.5, marginTop: 3 },
  sloganNarrow: { fontFamily: fonts.medium, fontStyle: 'italic', fontSize: 9, marginTop: 1 },
})
