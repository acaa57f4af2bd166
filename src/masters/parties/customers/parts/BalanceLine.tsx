import { useMemo } from 'react'
import { View } from 'react-native'
import Svg, { Line, Polyline } from 'react-native-svg'
import { tr } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { useTheme } from '#/ui/theme/theme'
import type { ContactLedger } from '#/masters/parties/client'
import { balancePoints, HEIGHT, WIDTH } from '../rules/balancePoints'

/** How the balance went up and down. */
export function BalanceLine({ ledger }: { ledger: ContactLedger }) {
  const t = useTheme()
  const drawn = useMemo(() => balancePoints(ledger), [ledger])
  if (!drawn) return null
  const { points, zeroY } = drawn
  return (
    <View style={{ marginBottom: 12 }}>
      <Words tone="quiet">{tr('Balance over time')}</Words>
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
    </View>
  )
}
