import { useId } from 'react'
import { useWindowDimensions } from 'react-native'
import Svg, { Circle, Defs, Pattern, Rect } from 'react-native-svg'

const CELL = 18

/** One repeating fill, as large as the window: it costs the same on every size of screen. */
export function DottedGround({ dot }: { dot: string }) {
  const { width, height } = useWindowDimensions()
  const id = useId()
  return (
    <Svg width={width} height={height}>
      <Defs>
        <Pattern id={id} width={CELL} height={CELL} patternUnits="userSpaceOnUse">
          <Circle cx={CELL / 2} cy={CELL / 2} r={1.2} fill={dot} />
        </Pattern>
      </Defs>
      <Rect width={width} height={height} fill={`url(#${id})`} />
    </Svg>
  )
}
