/*
 * Draws a ring whose right half is filled; the filling has no stroke, so it stays within the ring.
 */
import { Circle, Path } from 'react-native-svg'
import { Drawing } from './Drawing'
import type { IconProps } from './IconProps'

export function HalfMoon({ c }: IconProps) {
  return (
    <Drawing size={15} box={16} colour={c} weight={1.5}>
      <Circle cx={8} cy={8} r={6} />
      <Path d="M8 2a6 6 0 0 1 0 12Z" fill={c} stroke="none" />
    </Drawing>
  )
}
