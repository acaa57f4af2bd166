/*
 * Draws four equal rounded squares, two by two: each is 6 wide with 2 between them, which leaves 2
 * at every edge of the 18.
 */
import { Rect } from 'react-native-svg'
import { Drawing } from './Drawing'
import type { IconProps } from './IconProps'

export function HomeIcon({ c }: IconProps) {
  return (
    <Drawing size={21} box={18} colour={c} weight={1.5}>
      <Rect x={2} y={2} width={6} height={6} rx={1.7} />
      <Rect x={10} y={2} width={6} height={6} rx={1.7} />
      <Rect x={2} y={10} width={6} height={6} rx={1.7} />
      <Rect x={10} y={10} width={6} height={6} rx={1.7} />
    </Drawing>
  )
}
