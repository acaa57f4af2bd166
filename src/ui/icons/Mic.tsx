/*
 * Draws a capsule, round because its corner radius is half its width, in an open holder with a
 * short stem below.
 */
import { Path, Rect } from 'react-native-svg'
import { Drawing } from './Drawing'
import type { SizedIconProps } from './IconProps'

export function Mic({ c, s = 22 }: SizedIconProps) {
  return (
    <Drawing size={s} box={18} colour={c} weight={1.5}>
      <Rect x={6.4} y={1.6} width={5.2} height={9} rx={2.6} />
      <Path d="M3.7 8.3a5.3 5.3 0 0 0 10.6 0M9 13.6v2.8" />
    </Drawing>
  )
}
