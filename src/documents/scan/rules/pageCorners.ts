/** Fractions of a photo's width and height; y grows downwards. */
export interface Point {
  x: number
  y: number
}

/** The outline of a page: top left, top right, bottom right, bottom left. */
export type PageCorners = readonly [Point, Point, Point, Point]

export interface Box {
  x: number
  y: number
  w: number
  h: number
}

const LEAST_AREA = 0.01

const next = <T>(points: readonly T[], at: number): T => points[(at + 1) % points.length]!

/** Above 0 where the way from a over b to c turns clockwise on the screen. */
const turn = (a: Point, b: Point, c: Point): number =>
  (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x)

export const quadArea = (points: readonly Point[]): number =>
  Math.abs(
    points.reduce((sum, a, at) => {
      const b = next(points, at)
      return sum + a.x * b.y - b.x * a.y
    }, 0),
  ) / 2

const isConvex = (points: readonly Point[]): boolean =>
  points.every((a, at) => turn(a, next(points, at), next(points, at + 1)) > 0)

const isInPhoto = ({ x, y }: Point): boolean => x >= 0 && x <= 1 && y >= 0 && y <= 1

/** Whether four corners outline something that can be a page. */
export const validCorners = (corners: readonly Point[], leastArea = LEAST_AREA): boolean =>
  corners.length === 4 &&
  corners.every(isInPhoto) &&
  isConvex(corners) &&
  quadArea(corners) >= leastArea

/** On the outline counts as inside. */
export const pointInQuad = (point: Point, corners: PageCorners): boolean =>
  corners.every((a, at) => turn(a, next(corners, at), point) >= 0)

const held = (value: number): number => Math.min(1, Math.max(0, value))

export const clampCorners = ([a, b, c, d]: PageCorners): PageCorners => {
  const clamp = ({ x, y }: Point): Point => ({ x: held(x), y: held(y) })
  return [clamp(a), clamp(b), clamp(c), clamp(d)]
}

/** Upright corners. */
const cornersOf = (left: number, top: number, right: number, bottom: number): PageCorners => [
  { x: left, y: top },
  { x: right, y: top },
  { x: right, y: bottom },
  { x: left, y: bottom },
]

/** The photo, so much smaller on every side. */
export const defaultCorners = (inset = 0): PageCorners => {
  const i = held(inset)
  return cornersOf(i, i, 1 - i, 1 - i)
}

/** Four points as the corners that they are. */
export function orderCorners(points: PageCorners): PageCorners {
  const middle = {
    x: points.reduce((sum, { x }) => sum + x, 0) / 4,
    y: points.reduce((sum, { y }) => sum + y, 0) / 4,
  }
  const angle = ({ x, y }: Point): number => Math.atan2(y - middle.y, x - middle.x)
  const round = [...points].sort((a, b) => angle(a) - angle(b))
  const sums = round.map(({ x, y }) => x + y)
  const first = sums.indexOf(Math.min(...sums))
  const [a, b, c, d] = [...round.slice(first), ...round.slice(0, first)]
  return [a!, b!, c!, d!]
}

export const isUsable = ({ x, y, w, h }: Box): boolean =>
  w > 0 && h > 0 && Number.isFinite(x) && Number.isFinite(y)

export function boundsOf(boxes: readonly Box[]): Box {
  const x = Math.min(...boxes.map((box) => box.x))
  const y = Math.min(...boxes.map((box) => box.y))
  return {
    x,
    y,
    w: Math.max(...boxes.map((box) => box.x + box.w)) - x,
    h: Math.max(...boxes.map((box) => box.y + box.h)) - y,
  }
}

/** Upright corners around all words of a photo; null without any. */
export function cornersFromBoxes(
  boxes: readonly Box[],
  width: number,
  height: number,
  margin: number,
): PageCorners | null {
  const words = boxes.filter(isUsable)
  if (words.length === 0 || width <= 0 || height <= 0) return null
  const { x, y, w, h } = boundsOf(words)
  const corners = clampCorners(
    cornersOf(
      x / width - margin,
      y / height - margin,
      (x + w) / width + margin,
      (y + h) / height + margin,
    ),
  )
  return validCorners(corners) ? corners : null
}

const distance = (a: Point, b: Point, width: number, height: number): number =>
  Math.hypot((b.x - a.x) * width, (b.y - a.y) * height)

/** The size of the page that lies inside the corners, laid flat. */
export function outputSize(
  [a, b, c, d]: PageCorners,
  width: number,
  height: number,
  longest: number,
): { width: number; height: number } {
  const across = Math.max(distance(a, b, width, height), distance(d, c, width, height))
  const down = Math.max(distance(a, d, width, height), distance(b, c, width, height))
  const scale = Math.min(1, longest / Math.max(across, down, 1))
  const whole = (side: number): number => Math.max(1, Math.round(side * scale))
  return { width: whole(across), height: whole(down) }
}
