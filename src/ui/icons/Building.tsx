/*
 * Draws a tall house front: four short dashes are its windows, and an open line at the foot its
 * door.
 */
import { Path, Rect } from 'react-native-svg'
import { Drawing } from './Drawing'
import type { IconProps } from './IconProps'

export function Building({ c }: IconProps) {
  return (
    <Drawing size={16} box={16} colour={c} weight={1.3}>
      <Rect x={3} y={1.6} width={10} height={12.8} rx={1.4} />
      <Path d="M5.9 4.7h.7M9.4 4.7h.7M5.9 7.5h.7M9.4 7.5h.7" />
      <Path d="M6.6 14.2v-3.3h2.8v3.3" />
    </Drawing>
  )
}
