/*
 * Checks the geometry that turns a photographed page into rows: the rules for corners, the map
 * between two outlines, and the whole way from tilted words to text in rows and columns. The last
 * part makes its own photo, so the right answer is known: the same bill without a tilt.
 */
import { expect, it, test } from 'vitest'
import { applyHomography, homography } from './homography'
import type { WordBox } from './layoutRows'
import {
  clampCorners,
  defaultCorners,
  orderCorners,
  type PageCorners,
  type Point,
  pointInQuad,
  validCorners,
} from './pageCorners'
import { pageGuess } from './pageGuess'
import { rowsOnPage } from './rowsOnPage'

/**
 * The cast hides the number of points from the compiler; callers have to pass four.
 */
const points = (...pairs: [number, number][]) =>
  pairs.map(([x, y]) => ({ x, y })) as unknown as PageCorners
const WHOLE = points([0, 0], [1, 0], [1, 1], [0, 1])

// The small one measures 0.1 × 0.099 = 0.0099, just under the least area of 0.01. The second has
// the right shape but runs anticlockwise.
test.each([
  ['the whole photo', WHOLE, true],
  ['listed the other way round', points([0, 0], [0, 1], [1, 1], [1, 0]), false],
  ['crossed', points([0, 0], [1, 1], [1, 0], [0, 1]), false],
  ['too small', points([0, 0], [0.1, 0], [0.1, 0.099], [0, 0.099]), false],
  ['beyond the photo', points([0, 0], [1.01, 0], [1, 1], [0, 1]), false],
])('corners: %s', (_, corners, isPage) => expect(validCorners(corners)).toBe(isPage))

it('knows corners in any order, and what lies on the outline', () => {
  const [a, b, c, d] = WHOLE
  expect(orderCorners([c, a, d, b])).toEqual(WHOLE)
  expect(pointInQuad({ x: 1, y: 0.5 }, WHOLE)).toBe(true)
  expect(pointInQuad({ x: 1.001, y: 0.5 }, WHOLE)).toBe(false)
  expect(clampCorners(points([-1, 2], [1, 0], [1, 1], [0, 1]))[0]).toEqual({ x: 0, y: 1 })
  // A negative inset is held at 0, so the outline never grows beyond the photo.
  expect(defaultCorners(-1)).toEqual(WHOLE)
})

it('maps a crooked page onto a flat one, and no line onto any', () => {
  const crooked = points([12, 8], [90, 15], [97, 80], [3, 71])
  const map = homography(crooked, WHOLE)!
  crooked.forEach((point, at) => {
    const { x, y } = applyHomography(map, point)
    expect(x).toBeCloseTo(WHOLE[at]!.x, 9)
    expect(y).toBeCloseTo(WHOLE[at]!.y, 9)
  })
  // With y at 0 in all four points, a column of the equations is empty and no pivot can be found.
  expect(homography(points([0, 0], [1, 0], [2, 0], [3, 0]), WHOLE)).toBeNull()
})

const [WIDTH, HEIGHT] = [1200, 1600]
const COLUMNS = [100, 520, 700, 900]

/** A bill of 25 rows in four columns, photographed at an angle. */
function photographed(degrees: number): WordBox[] {
  // Turns about the middle of the photo, with y growing downwards.
  const angle = (degrees * Math.PI) / 180
  const turned = ({ x, y }: Point): Point => ({
    x: WIDTH / 2 + (x - WIDTH / 2) * Math.cos(angle) - (y - HEIGHT / 2) * Math.sin(angle),
    y: HEIGHT / 2 + (x - WIDTH / 2) * Math.sin(angle) + (y - HEIGHT / 2) * Math.cos(angle),
  })
  return Array.from({ length: 25 }).flatMap((_, line) =>
    COLUMNS.map((left, column) => {
      const text = `r${line}c${column}`.padEnd(6, 'x')
      // Six letters of 12 pixels make each word 72 wide and 22 high, with a new row every 36
      // pixels.
      const [x, y, w, h] = [left, 300 + line * 36, text.length * 12, 22]
      const corners = [
        { x, y },
        { x: x + w, y },
        { x: x + w, y: y + h },
        { x, y: y + h },
      ].map(turned)
      // A word's box stays upright however the text is tilted, so it grows: at 25° the 22 pixels
      // of height become about 50, more than the distance between rows.
      const [xs, ys] = [corners.map((one) => one.x), corners.map((one) => one.y)]
      const [minX, minY] = [Math.min(...xs), Math.min(...ys)]
      return {
        text,
        line,
        x: minX,
        y: minY,
        w: Math.max(...xs) - minX,
        h: Math.max(...ys) - minY,
      }
    }),
  )
}

// At 25° the last column lies about 338 pixels lower or higher than the first, some nine rows, so
// heights in the photo alone could not tell the rows apart.
test.each([0, 1, 5, 10, 18, 25, -10, -25])(
  'a photo tilted by %d° gives the page’s own rows',
  (degrees) => {
    const words = photographed(degrees)
    const corners = pageGuess(words, WIDTH, HEIGHT, 0.06)!
    const rows = rowsOnPage(words, corners, WIDTH, HEIGHT, 2000)
    const level = rowsOnPage(photographed(0), WHOLE, WIDTH, HEIGHT, 2000)
    const texts = (some: typeof rows) => some.map(({ cells }) => cells.map(({ text }) => text))
    expect(texts(rows)).toEqual(texts(level))
    // Two empty results would also be equal; these counts rule that out.
    expect(level).toHaveLength(25)
    expect(level[0]?.cells).toHaveLength(4)
  },
)
