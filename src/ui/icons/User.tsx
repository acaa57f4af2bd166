/*
 * Draws a head and open shoulders like the account icon, but smaller and with finer lines.
 */
import { Circle, Path } from 'react-native-svg'
import { Drawing } from './Drawing'
import type { IconProps } from './IconProps'

export function User({ c }: IconProps) {
  return (
    <Drawing size={16} box={16} colour={c} weight={1.3}>
      <Circle cx={8} cy={5} r={2.9} />
      <Path d="M2.6 14c.2-2.9 2.4-4.5 5.4-4.5s5.2 1.6 5.4 4.5" />
    </Drawing>
  )
}
