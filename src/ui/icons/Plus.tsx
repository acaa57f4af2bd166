/*
 * Draws two lines of equal length that cross in the middle of the box.
 */
import { Path } from 'react-native-svg'
import { Drawing } from './Drawing'
import type { SizedIconProps } from './IconProps'

export function Plus({ c, s = 16 }: SizedIconProps) {
  return (
    <Drawing size={s} box={16} colour={c} weight={1.8}>
      <Path d="M8 3v10M3 8h10" />
    </Drawing>
  )
}
