/*
 * Draws a sheet with three lines of writing, the last of them about half as long as the others.
 */
import { Path, Rect } from 'react-native-svg'
import { Drawing } from './Drawing'
import type { IconProps } from './IconProps'

export function InvoicesIcon({ c }: IconProps) {
  return (
    <Drawing size={21} box={18} colour={c} weight={1.4}>
      <Rect x={3.4} y={1.8} width={11.2} height={14.4} rx={2} />
      <Path d="M6.3 5.8h5.4M6.3 9h5.4M6.3 12.2h2.6" />
    </Drawing>
  )
}
