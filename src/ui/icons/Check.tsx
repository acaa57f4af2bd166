/*
 * Draws a tick as one line of two strokes; its weight grows along with `s`.
 */
import { Path } from 'react-native-svg'
import { Drawing } from './Drawing'
import type { SizedIconProps } from './IconProps'

export function Check({ c, s = 14 }: SizedIconProps) {
  return (
    <Drawing size={s} box={14} colour={c} weight={1.8}>
      <Path d="m2.9 7.4 2.9 2.8 5.3-6" />
    </Drawing>
  )
}
