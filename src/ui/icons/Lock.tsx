/*
 * Draws a body, a shackle that ends on its upper edge, and a filled keyhole without a stroke,
 * which would make it larger.
 */
import { Circle, Path, Rect } from 'react-native-svg'
import { Drawing } from './Drawing'
import type { IconProps } from './IconProps'

export function Lock({ c }: IconProps) {
  return (
    <Drawing size={16} box={16} colour={c} weight={1.3}>
      <Rect x={3} y={6.9} width={10} height={7.5} rx={2} />
      <Path d="M5.1 6.9V4.6a2.9 2.9 0 0 1 5.8 0v2.3" />
      <Circle cx={8} cy={10.65} r={1.05} fill={c} stroke="none" />
    </Drawing>
  )
}
