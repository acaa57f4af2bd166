/*
 * Turns the words of a photo into rows as they would stand on the flattened page. Lines whose
 * middle lies inside the corners are carried over by a homography, any tilt that remains is taken
 * out, and neighbouring words are joined into pieces before rowsFromWords builds the rows. Corners
 * come in as fractions, words in photo pixels, and pieces go out in page pixels.
 */
import { applyHomography, homography } from './homography'
import { type LayoutRow, rowsFromWords, SAME_CELL, type WordBox } from './layoutRows'
import {
  boundsOf,
  type Box,
  outputSize,
  type PageCorners,
  type Point,
  pointInQuad,
  validCorners,
} from './pageCorners'
import { centreOf, linesOf, ownSize, slopeOf } from './textSlope'

interface Placed {
  text: string
  cx: number
  cy: number
  w: number
  h: number
}

const between = (a: Point, b: Point): number => Math.hypot(b.x - a.x, b.y - a.y)

/**
 * A word as it lies on the page. On a tilted photo its box is larger than the word: taken as it is, the
 * boxes of neighbouring rows would run into each other.
 */
function placed(word: WordBox, slope: number, toPage: (point: Point) => Point): Placed {
  const { cx, cy } = centreOf(word)
  const { w, h } = ownSize(word.w, word.h, slope)
  const [cos, sin] = [Math.cos(slope), Math.sin(slope)]
  // Steps along and across the slanted text from the word's centre. Width and height are then
  // distances between mapped points, so they follow the scale of the page at that very spot.
  const at = (right: number, down: number): Point =>
    toPage({ x: cx + right * cos - down * sin, y: cy + right * sin + down * cos })
  const middle = toPage({ x: cx, y: cy })
  return {
    text: word.text.trim(),
    cx: middle.x,
    cy: middle.y,
    w: between(at(-w / 2, 0), at(w / 2, 0)),
    h: between(at(0, -h / 2), at(0, h / 2)),
  }
}

/** Words of one line that stand next to each other become one piece, at the line's own height. */
function piecesOf(line: readonly Placed[]): (Box & { text: string })[] {
  // Needs at least one word, or the mean divides by zero; rowsOnPage drops empty lines beforehand.
  const level = line.reduce((sum, { cy }) => sum + cy, 0) / line.length
  const letters = line.reduce((sum, { text }) => sum + Math.max(1, text.length), 0)
  const letter = line.reduce((sum, { w }) => sum + w, 0) / letters
  const pieces: (Box & { text: string })[] = []
  for (const { text, cx, w, h } of [...line].sort((a, b) => a.cx - b.cx)) {
    const left = cx - w / 2
    const last = pieces.at(-1)
    // The gap allowed grows with the mean letter width. With letters 10 wide and a piece ending at
    // 140, the next word joins if it starts by 140 + 10 * SAME_CELL.
    if (last && left <= last.x + last.w + SAME_CELL * letter) {
      last.text += ` ${text}`
      // A word lying within the piece must not shrink it: a piece at 100, 50 wide, stays 50 when a
      // word from 120 to 130 joins.
      last.w = Math.max(last.w, left + w - last.x)
      last.h = Math.max(last.h, h)
      last.y = level - last.h / 2
    } else pieces.push({ text, x: left, y: level - h / 2, w, h })
  }
  return pieces
}

/** The rows of text inside the corners, as they stand on the page laid flat. */
export function rowsOnPage(
  words: readonly WordBox[],
  corners: PageCorners,
  width: number,
  height: number,
  longest: number,
): LayoutRow[] {
  if (width <= 0 || height <= 0 || !validCorners(corners)) return []
  const page = outputSize(corners, width, height, longest)
  const inPixels = ({ x, y }: Point): Point => ({ x: x * width, y: y * height })
  const [a, b, c, d] = corners
  // The corners are paired in order with top left, top right, bottom right and bottom left, so
  // another order would turn or mirror the page.
  const map = homography(
    [inPixels(a), inPixels(b), inPixels(c), inPixels(d)],
    [
      { x: 0, y: 0 },
      { x: page.width, y: 0 },
      { x: page.width, y: page.height },
      { x: 0, y: page.height },
    ],
  )
  if (!map) return []
  const all = linesOf(words)
  const slope = slopeOf(all.map((line) => line.map(centreOf)))
  const lines = all
    .filter((line) => {
      // A line is kept or dropped as a whole, by the middle of its bounds.
      const { x, y, w, h } = boundsOf(line)
      return pointInQuad({ x: (x + w / 2) / width, y: (y + h / 2) / height }, corners)
    })
    .map((line) =>
      line
        .map((word) => placed(word, slope, (point) => applyHomography(map, point)))
        .filter(({ cx, cy, w, h }) => [cx, cy, w, h].every(Number.isFinite)),
    )
    .filter((line) => line.length > 0)

  // Measured anew on the page, since corners set a little askew leave the rows slanting. The words
  // are then turned the other way about the page's middle.
  const tilt = slopeOf(lines)
  const [cos, sin] = [Math.cos(tilt), Math.sin(tilt)]
  const [midX, midY] = [page.width / 2, page.height / 2]
  const level = (word: Placed): Placed => ({
    ...word,
    cx: midX + (word.cx - midX) * cos + (word.cy - midY) * sin,
    cy: midY - (word.cx - midX) * sin + (word.cy - midY) * cos,
  })
  return rowsFromWords(
    lines.flatMap((line) => piecesOf(line.map(level))),
    page.width,
  )
}
