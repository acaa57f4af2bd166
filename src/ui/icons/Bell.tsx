/*
 * Draws the bell and the short line beneath it as one path, 18 wide unless told otherwise.
 */
import { Path } from 'react-native-svg'
import { Drawing } from './Drawing'
import type { SizedIconProps } from './IconProps'

export function Bell({ c, s = 18 }: SizedIconProps) {
  return (
    <Drawing size={s} box={18} colour={c} weight={1.5}>
      <Path d="M4.5 12.5V8a4.5 4.5 0 0 1 9 0v4.5l1.3 1.5H3.2ZM7.5 16h3" />
    </Drawing>
  )
}
