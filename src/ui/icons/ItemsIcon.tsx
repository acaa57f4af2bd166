/*
 * Draws a box seen from a corner: a six-sided outline, and three inner edges that meet in its
 * middle.
 */
import { Path } from 'react-native-svg'
import { Drawing } from './Drawing'
import type { IconProps } from './IconProps'

export function ItemsIcon({ c }: IconProps) {
  return (
    <Drawing size={21} box={18} colour={c} weight={1.4} cap="butt">
      <Path d="m9 1.8 6.3 3.6v7.2L9 16.2l-6.3-3.6V5.4Z" />
      <Path d="M2.7 5.4 9 9l6.3-3.6M9 9v7.2" />
    </Drawing>
  )
}
