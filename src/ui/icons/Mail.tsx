/*
 * Draws an envelope: a rounded frame, and the flap as one open line that dips to the middle.
 */
import { Path, Rect } from 'react-native-svg'
import { Drawing } from './Drawing'
import type { IconProps } from './IconProps'

export function Mail({ c }: IconProps) {
  return (
    <Drawing size={16} box={16} colour={c} weight={1.3}>
      <Rect x={1.5} y={3.5} width={13} height={9} rx={2} />
      <Path d="M2.2 4.6 8 8.9l5.8-4.3" />
    </Drawing>
  )
}
