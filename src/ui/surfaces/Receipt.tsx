/*
 * Draws a tilted paper slip for use inside an Svg, coloured wholly by the ink it is handed.
 */
import { G, Path, Rect } from 'react-native-svg'
import type { SoftInk } from './softInk'

/**
 * Each tooth moves 28 left and ends at its starting height, so five undo the top edge's 140.
 */
const teeth = 'l-14-10l-14 10'.repeat(5)

export function Receipt({ k }: { k: SoftInk }) {
  return (
    <G transform="rotate(-12 390 560)">
      <Path d={`M320 470h140v170${teeth}Z`} fill={k.paper} stroke={k.line} strokeWidth={2} />
      <Rect x={340} y={495} width={60} height={9} rx={4} fill={k.coin} />
      <Rect x={340} y={520} width={98} height={8} rx={4} fill={k.line} />
      <Rect x={340} y={540} width={80} height={8} rx={4} fill={k.line} />
      <Rect x={340} y={585} width={98} height={12} rx={6} fill={k.teal} />
    </G>
  )
}
