/*
 * Draws a rim, a meridian and two parallels; the parallels end on the rim, and butt ends add
 * nothing to their length.
 */
import { Circle, Ellipse, Path } from 'react-native-svg'
import { Drawing } from './Drawing'
import type { IconProps } from './IconProps'

export function Globe({ c }: IconProps) {
  return (
    <Drawing size={14} box={14} colour={c} weight={1.2} cap="butt">
      <Circle cx={7} cy={7} r={5.8} />
      <Ellipse cx={7} cy={7} rx={2.5} ry={5.8} />
      <Path d="M1.6 5h10.8M1.6 9h10.8" />
    </Drawing>
  )
}
