/*
 * Draws a camera in outline, its body, top and lens laid out on an 18-unit square; the caller
 * chooses only the colour.
 */
import { Circle, Path, Rect } from 'react-native-svg'
import { Drawing } from '#/ui/icons/Drawing'
import type { IconProps } from '#/ui/icons/IconProps'

export function Camera({ c }: IconProps) {
  return (
    <Drawing size={20} box={18} colour={c} weight={1.4}>
      <Rect x={1.8} y={4.2} width={14.4} height={10} rx={2} />
      <Path d="M6.2 4.2 7.4 2.2h3.2l1.2 2" />
      <Circle cx={9} cy={9.1} r={2.5} />
    </Drawing>
  )
}
