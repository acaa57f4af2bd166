import type { WordBox } from './layoutRows'
import { isUsable } from './pageCorners'

interface Centre {
  cx: number
  cy: number
}

/** Words by the lines on which they were read. */
export const linesOf = (words: readonly WordBox[]): WordBox[][] => [
  ...Map.groupBy(words.filter(isUsable), ({ line }) => line).values(),
]

export const centreOf = ({ x, y, w, h }: WordBox): Centre => ({ cx: x + w / 2, cy: y + h / 2 })

/** The angle at which text runs, in radians; long lines tell it better than short ones. */
export function slopeOf(lines: readonly (readonly Centre[])[]): number {
  const angles = lines.flatMap((line) => {
    const byX = [...line].sort((a, b) => a.cx - b.cx)
    const [first, last] = [byX[0], byX.at(-1)]
    if (!first || !last || last.cx <= first.cx) return []
    const run = last.cx - first.cx
    return { angle: Math.atan2(last.cy - first.cy, run), run }
  })
  let left = angles.reduce((sum, { run }) => sum + run, 0) / 2
  for (const { angle, run } of angles.sort((a, b) => a.angle - b.angle)) {
    left -= run
    if (left <= 0) return angle
  }
  return 0
}

const LEAST_PART = 0.4

/** The size of an upright box that, turned by the angle, fills the given one. */
export function ownSize(w: number, h: number, angle: number): { w: number; h: number } {
  const [c, s] = [Math.abs(Math.cos(angle)), Math.abs(Math.sin(angle))]
  const d = c * c - s * s
  if (d <= 0.5) return { w, h }
  return {
    w: Math.max(LEAST_PART * w, (w * c - h * s) / d),
    h: Math.max(LEAST_PART * h, (h * c - w * s) / d),
  }
}
