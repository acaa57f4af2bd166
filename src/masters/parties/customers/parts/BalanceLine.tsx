/*
 * Draws the running balance of a ledger as a line over a baseline, with the highest balance above
 * and the date of the first entry below. `balancePoints` works out the coordinates, and this
 * component only places them in an SVG.
 */
import { useMemo } from 'react'
import { StyleSheet, View } from 'react-native'
import Svg, { Line, Polyline } from 'react-native-svg'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { shortDate } from '#/ui/dates'
import { Words } from '#/ui/Words'
import { useTheme } from '#/ui/theme/theme'
import type { ContactLedger } from '#/masters/parties/client'
import { balancePoints, HEIGHT, WIDTH } from '../rules/balancePoints'

/** How the balance went up and down. */
export function BalanceLine({ ledger }: { ledger: ContactLedger }) {
  const t = useTheme()
  // The hook has to run before the early return below, so that every render calls the same hooks.
  // The points are worked out again only when another ledger object arrives.
  const drawn = useMemo(() => balancePoints(ledger), [ledger])
  if (!drawn) return null
  const { points, zeroY, highestPaise } = drawn
  const [first] = ledger.lines
  // With `preserveAspectRatio` off, the fixed drawing box stretches to the card's full width while
  // its height stays the same. A ledger without lines has no `first`, and so no date.
  return (
    <View style={{ marginBottom: 12 }}>
      <View style={styles.row}>
        <Words tone="quiet">{tr('Balance over time')}</Words>
        <Words tone="quiet">{trf('Highest balance {0}', formatPaise(highestPaise))}</Words>
      </View>
      <View role="img" aria-label={tr('Balance over time')}>
        <Svg
          width="100%"
          height={HEIGHT}
          viewBox={`0 0 ${WIDTH} ${HEIGHT}`}
          preserveAspectRatio="none"
        >
          <Line x1={0} x2={WIDTH} y1={zeroY} y2={zeroY} stroke={t.divider} strokeWidth={1} />
          <Polyline points={points} fill="none" stroke={t.accent} strokeWidth={2} />
        </Svg>
      </View>
      {first && <Words tone="quiet">{shortDate(first.date)}</Words>}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: 10 },
})
