/*
 * Draws only the head of an arrow that points left, as one line with round ends.
 */
import { Path } from 'react-native-svg'
import { Drawing } from './Drawing'
import type { IconProps } from './IconProps'

export function BackArrow({ c }: IconProps) {
  return (
    <Drawing size={20} box={20} colour={c} weight={1.8}>
      <Path d="M12.4 4.2 6.6 10l5.8 5.8" />
    </Drawing>
  )
}
