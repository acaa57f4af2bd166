/*
 * Draws a filled disc and eight short rays around it; the disc has no stroke, so that the gap to
 * the rays stays clear.
 */
import { Circle, Path } from 'react-native-svg'
import { Drawing } from './Drawing'
import type { IconProps } from './IconProps'

export function Sun({ c }: IconProps) {
  return (
    <Drawing size={15} box={16} colour={c} weight={1.5}>
      <Circle cx={8} cy={8} r={3} fill={c} stroke="none" />
      <Path d="M8 1.2v1.3M8 13.5v1.3M1.2 8h1.3M13.5 8h1.3M3.2 3.2l.9.9M11.9 11.9l.9.9M12.8 3.2l-.9.9M4.1 11.9l-.9.9" />
    </Drawing>
  )
}
