import { memo, useId } from 'react'
import { StyleSheet, View } from 'react-native'
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg'
import { useTheme } from '../theme/theme'

interface FadeProps {
  /** The edge where the strip is strongest. */
  from?: 'top' | 'bottom'
  height: number
  /** The part of the height, from 0 to 1, over which it does not thin yet. */
  solid?: number
  color?: string
  strength?: number
  /** Stands in the layout instead of lying over its parent. */
  flow?: boolean
}

/**
 * A strip of colour that thins out, so that content does not end at a hard edge. It lies over lists that
 * change with every key and scan, which must not draw it again.
 */
export const Fade = memo(function Fade({
  from = 'bottom',
  height,
  solid = 0,
  color,
  strength = 1,
  flow = false,
}: FadeProps) {
  const { appBg } = useTheme()
  const id = useId()
  const fill = color ?? appBg
  const top = from === 'top'
  const over = [styles.over, top ? styles.top : styles.bottom]
  return (
    <View style={[styles.strip, { height }, !flow && over]} aria-hidden>
      <Svg width="100%" height={height}>
        <Defs>
          <LinearGradient id={id} x1="0" x2="0" y1={top ? '0' : '1'} y2={top ? '1' : '0'}>
            <Stop offset="0" stopColor={fill} stopOpacity={strength} />
            <Stop offset={String(solid)} stopColor={fill} stopOpacity={strength} />
            <Stop offset="1" stopColor={fill} stopOpacity={0} />
          </LinearGradient>
        </Defs>
        <Rect width="100%" height="100%" fill={`url(#${id})`} />
      </Svg>
    </View>
  )
})

const styles = StyleSheet.create({
  strip: { pointerEvents: 'none' },
  over: { position: 'absolute', left: 0, right: 0 },
  top: { top: 0 },
  bottom: { bottom: 0 },
})
