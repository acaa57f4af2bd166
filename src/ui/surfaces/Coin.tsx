/*
 * Draws a rupee coin in the coordinates its caller's viewBox must frame; the shadow, when there is
 * one, lies 8 right and 12 down.
 */
import { Circle, G, Text } from 'react-native-svg'
import { fonts } from '../theme/theme'
import type { SoftInk } from './softInk'

export function Coin({ k }: { k: SoftInk }) {
  // Text is placed by its baseline, hence 545, below the centre at 520.
  return (
    <G>
      {k.shadow && <Circle cx={768} cy={532} r={74} fill={k.shadow} />}
      <Circle cx={760} cy={520} r={74} fill={k.coin} />
      <Circle
        cx={760}
        cy={520}
        r={56}
        fill="none"
        stroke={k.onDeep}
        strokeOpacity={0.6}
        strokeWidth={3}
      />
      <Text
        x={760}
        y={545}
        fontSize={64}
        fontFamily={fonts.bold}
        textAnchor="middle"
        fill={k.onDeep}
      >
        ₹
      </Text>
    </G>
  )
}
