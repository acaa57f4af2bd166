/*
 * Draws the lids as one closed outline, pointed at both sides, with the iris as a ring in the
 * middle.
 */
import { Circle, Path } from 'react-native-svg'
import { Drawing } from './Drawing'
import type { IconProps } from './IconProps'

export function Eye({ c }: IconProps) {
  return (
    <Drawing size={18} box={18} colour={c} weight={1.3}>
      <Path d="M1.6 9C3.5 5.8 6 4.2 9 4.2S14.5 5.8 16.4 9c-1.9 3.2-4.4 4.8-7.4 4.8S3.5 12.2 1.6 9Z" />
      <Circle cx={9} cy={9} r={2.3} />
    </Drawing>
  )
}
