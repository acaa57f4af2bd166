/*
 * Draws three lines of equal length, 4.4 apart, with the middle one at half height.
 */
import { Path } from 'react-native-svg'
import { Drawing } from './Drawing'
import type { IconProps } from './IconProps'

export function MenuIcon({ c }: IconProps) {
  return (
    <Drawing size={21} box={18} colour={c} weight={1.5}>
      <Path d="M2.8 4.6h12.4M2.8 9h12.4M2.8 13.4h12.4" />
    </Drawing>
  )
}
