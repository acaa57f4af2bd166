/*
 * Draws a series as a small line over a pale area, stretched to the width of its card.
 */
import Svg, { Path } from 'react-native-svg'
import { alpha } from '#/ui/theme/theme'

const WIDTH = 100
const HEIGHT = 26
const FOOT = 24
const RISE = 20

/** The course of a figure, without its numbers. */
export function MiniLine({ points, color }: { points: readonly number[]; color: string }) {
  // With a single point, the step along x would divide by zero.
  if (points.length < 2) return null
  const most = Math.max(...points)
  const course = points
    .map((value, at) => {
      const x = (WIDTH * at) / (points.length - 1)
      // In SVG y grows downwards, so the highest value gets the smallest y: 0, 50 and 100 land at
      // 24, 14 and 4.
      const y = FOOT - (most > 0 ? (RISE * value) / most : 0)
      return `${x.toFixed(1)} ${y.toFixed(1)}`
    })
    .join('L')
  return (
    <Svg
      width="100%"
      height={HEIGHT}
      viewBox={`0 0 ${WIDTH} ${HEIGHT}`}
      preserveAspectRatio="none"
      aria-hidden
    >
      <Path d={`M0 ${HEIGHT}L${course}L${WIDTH} ${HEIGHT}Z`} fill={alpha(color, 0.12)} />
      <Path
        d={`M${course}`}
        fill="none"
        stroke={color}
        strokeWidth={2}
        strokeLinejoin="round"
        vectorEffect="non-scaling-stroke"
      />
    </Svg>
  )
}
