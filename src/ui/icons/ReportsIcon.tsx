/*
 * Draws four upright bars on one base line; they are thick strokes, not filled shapes.
 */
import { Path } from 'react-native-svg'
import { Drawing } from './Drawing'
import type { IconProps } from './IconProps'

export function ReportsIcon({ c }: IconProps) {
  return (
    <Drawing size={21} box={18} colour={c} weight={1.6}>
      <Path d="M3 15v-4M7 15V6.5M11 15V9M15 15V3" />
    </Drawing>
  )
}
