/*
 * Draws a decorative scene in one SVG, scaled to the height it is given. The theme's ink is made
 * once and handed to each object, and later ones lie over earlier ones.
 */
import { StyleSheet, View } from 'react-native'
import Svg, { Circle } from 'react-native-svg'
import { useTheme } from '../theme/theme'
import { Coin } from './Coin'
import { GstChip } from './GstChip'
import { InvoiceCard } from './InvoiceCard'
import { Receipt } from './Receipt'
import { useInk } from './softInk'

/** The picture that greets at the sign-in. */
export function SoftObjectsHero({ height }: { height: number }) {
  const t = useTheme()
  const ink = useInk()
  // The width follows the viewBox's 570 to 600: a height of 300 gives 285.
  return (
    <View style={styles.hero} aria-hidden>
      <Svg width={(height * 570) / 600} height={height} viewBox="290 70 570 600">
        <Circle cx={600} cy={360} r={250} fill={t.accentSoft} />
        <InvoiceCard k={ink} />
        <Receipt k={ink} />
        <Coin k={ink} />
        <GstChip k={ink} />
      </Svg>
    </View>
  )
}

const styles = StyleSheet.create({ hero: { alignItems: 'center', pointerEvents: 'none' } })
