/*
 * Draws the body with its raised finder as one closed outline, and the lens as a circle; a larger
 * `s` thickens the lines too.
 */
import { Circle, Path } from 'react-native-svg'
import { Drawing } from './Drawing'
import type { SizedIconProps } from './IconProps'

export function Camera({ c, s = 16 }: SizedIconProps) {
  return (
    <Drawing size={s} box={16} colour={c} weight={1.3}>
      <Path d="M2.8 4.8h2.3l1-1.6h3.8l1 1.6h2.3c.6 0 1 .4 1 1v6c0 .6-.4 1-1 1H2.8c-.6 0-1-.4-1-1v-6c0-.6.4-1 1-1Z" />
      <Circle cx={8} cy={8.6} r={2.3} />
    </Drawing>
  )
}
