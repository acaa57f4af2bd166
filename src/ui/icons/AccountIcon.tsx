/*
 * Draws a head over open shoulders; given in a box of 18, shown at 21, so lines thicken too.
 */
import { Circle, Path } from 'react-native-svg'
import { Drawing } from './Drawing'
import type { IconProps } from './IconProps'

export function AccountIcon({ c }: IconProps) {
  return (
    <Drawing size={21} box={18} colour={c} weight={1.4}>
      <Circle cx={9} cy={5.9} r={3.2} />
      <Path d="M3 15.8c.2-3.2 2.7-5 6-5s5.8 1.8 6 5" />
    </Drawing>
  )
}
