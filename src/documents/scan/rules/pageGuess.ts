/*
 * Guesses the corners of a paper from the boxes of its words and returns them as fractions of the
 * photo. An upright frame round the words is worked out first and stays the answer unless the text
 * clearly runs at a slant. In that case the words are measured along the direction of the text,
 * padded, and turned back to the photo.
 */
import type { WordBox } from './layoutRows'
import {
  clampCorners,
  cornersFromBoxes,
  orderCorners,
  type PageCorners,
  type Point,
  validCorners,
} from './pageCorners'
import { centreOf, linesOf, ownSize, slopeOf } from './textSlope'

const LEAST_LINES = 3
/** Below this a photo counts as upright; above the other, as turned on purpose. */
const [LEAST_SLOPE, MOST_SLOPE] = [Math.PI / 90, Math.PI / 6]

/** Where the paper lies in a photo, by its words; null without any. */
export function pageGuess(
  words: readonly WordBox[],
  width: number,
  height: number,
  margin: number,
): PageCorners | null {
  const upright = cornersFromBoxes(words, width, height, margin)
  const lines = linesOf(words)
  const slope = slopeOf(lines.map((line) => line.map(centreOf)))
  const isTurned = Math.abs(slope) >= LEAST_SLOPE && Math.abs(slope) < MOST_SLOPE
  // A line of one word has no direction, so it does not count towards the least number of lines.
  if (!upright || !isTurned || lines.filter((line) => line.length > 1).length < LEAST_LINES) {
    return upright
  }
  const [cos, sin] = [Math.cos(slope), Math.sin(slope)]
  const boxes = lines.flat().map((word) => {
    const { cx, cy } = centreOf(word)
    const own = ownSize(word.w, word.h, slope)
    return { u: cx * cos + cy * sin, v: cy * cos - cx * sin, ...own }
  })
  const left = Math.min(...boxes.map(({ u, w }) => u - w / 2))
  const right = Math.max(...boxes.map(({ u, w }) => u + w / 2))
  const top = Math.min(...boxes.map(({ v, h }) => v - h / 2))
  const bottom = Math.max(...boxes.map(({ v, h }) => v + h / 2))
  // Text 800 wide and 1000 high with a margin of 0.05 gets 40 at the top and sides, and 80 below.
  const pad = margin * Math.min(right - left, bottom - top)
  const back = (u: number, v: number): Point => ({
    x: (u * cos - v * sin) / width,
    y: (u * sin + v * cos) / height,
  })
  const corners = orderCorners(
    clampCorners([
      back(left - pad, top - pad),
      back(right + pad, top - pad),
      // Papers end further below their text than beside it.
      back(right + pad, bottom + 2 * pad),
      back(left - pad, bottom + 2 * pad),
    ]),
  )
  // Clamping can bend the turned frame out of shape, so the upright one remains as the way out.
  return validCorners(corners) ? corners : upright
}
