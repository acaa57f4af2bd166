/*
 * Draws an upright rounded frame with a short line near its foot, at the size it is given in.
 */
import { Path, Rect } from 'react-native-svg'
import { Drawing } from './Drawing'
import type { IconProps } from './IconProps'

export function Phone({ c }: IconProps) {
  return (
    <Drawing size={16} box={16} colour={c} weight={1.3}>
      <Rect x={4.5} y={1.5} width={7} height={13} rx={1.8} />
      <Path d="M7.2 12.2h1.6" />
    </Drawing>
  )
}
