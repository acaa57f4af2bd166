/*
 * Draws a sheet with a line under its head and two rings that stick out above its edge.
 */
import { Path, Rect } from 'react-native-svg'
import { Drawing } from './Drawing'
import type { IconProps } from './IconProps'

export function CalendarIcon({ c }: IconProps) {
  return (
    <Drawing size={18} box={16} colour={c} weight={1.3}>
      <Rect x={2} y={3} width={12} height={11} rx={2} />
      <Path d="M2 6.5h12M5.3 1.5v3M10.7 1.5v3" />
    </Drawing>
  )
}
