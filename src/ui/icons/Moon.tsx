/*
 * Draws a filled crescent between two arcs; it has no stroke, so the weight of 0 changes nothing.
 */
import { Path } from 'react-native-svg'
import { Drawing } from './Drawing'
import type { IconProps } from './IconProps'

export function Moon({ c }: IconProps) {
  return (
    <Drawing size={13} box={13} colour={c} weight={0}>
      <Path d="M11.5 7.8A5.1 5.1 0 1 1 5.2 1.5a4.2 4.2 0 0 0 6.3 6.3Z" fill={c} stroke="none" />
    </Drawing>
  )
}
