import type { PageCorners, Point } from './pageCorners'

/** The corners that a dot moves: 0 to 3 are corners, 4 to 7 the sides that begin there. */
const movedBy = (dot: number): readonly number[] => (dot < 4 ? [dot] : [dot - 4, (dot - 3) % 4])

export function dotAt(corners: PageCorners, dot: number): Point {
  const moved = movedBy(dot).map((at) => corners[at]!)
  return {
    x: moved.reduce((sum, { x }) => sum + x, 0) / moved.length,
    y: moved.reduce((sum, { y }) => sum + y, 0) / moved.length,
  }
}

/** A dot was moved by such a part of the photo; no corner leaves it. */
export function dragged(corners: PageCorners, dot: number, by: Point): PageCorners {
  const moved = movedBy(dot)
  const held = (way: 'x' | 'y'): number => {
    const places = moved.map((at) => corners[at]![way])
    return Math.min(1 - Math.max(...places), Math.max(-Math.min(...places), by[way]))
  }
  const [right, down] = [held('x'), held('y')]
  const next = corners.map((corner, at) =>
    moved.includes(at) ? { x: corner.x + right, y: corner.y + down } : corner,
  )
  return [next[0]!, next[1]!, next[2]!, next[3]!]
}
