/*
 * Draws a small open angle that points down; turning it is left to the caller.
 */
import { Path } from 'react-native-svg'
import { Drawing } from './Drawing'
import type { IconProps } from './IconProps'

export function Chevron({ c }: IconProps) {
  return (
    <Drawing size={10} box={10} colour={c} weight={1.3}>
      <Path d="m2 3.6 3 3 3-3" />
    </Drawing>
  )
}
