/*
 * Draws a pill with a tick and a short translated text, in coordinates that the caller's viewBox
 * frames.
 */
import { G, Path, Rect, Text } from 'react-native-svg'
import { tr } from '#/i18n/tr'
import { fonts } from '../theme/theme'
import type { SoftInk } from './softInk'

export function GstChip({ k }: { k: SoftInk }) {
  // A radius of 23 is half the height of 46, which rounds the ends fully.
  return (
    <G>
      <Rect x={610} y={96} width={150} height={46} rx={23} fill={k.deep} />
      <Path
        d="m632 119 8 8 14-15"
        fill="none"
        stroke={k.onDeep}
        strokeWidth={3.5}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
      <Text x={666} y={125} fontSize={15} fontFamily={fonts.bold} fill={k.onDeep}>
        {tr('GST ready')}
      </Text>
    </G>
  )
}
