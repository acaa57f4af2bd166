import type { PageCorners, Point } from './pageCorners'

/** Maps a photo onto the page that lies in it; the ninth number is 1. */
export type Homography = readonly number[]

const TINY = 1e-12

/** The map that takes each source point to its target; null where there is none. */
export function homography(from: PageCorners, to: PageCorners): Homography | null {
  const rows = from.flatMap(({ x, y }, at) => {
    const { x: X, y: Y } = to[at]!
    return [
      [x, y, 1, 0, 0, 0, -X * x, -X * y, X],
      [0, 0, 0, x, y, 1, -Y * x, -Y * y, Y],
    ]
  })
  for (let k = 0; k < 8; k++) {
    let pivot = k
    for (let row = k + 1; row < 8; row++) {
      if (Math.abs(rows[row]![k]!) > Math.abs(rows[pivot]![k]!)) pivot = row
    }
    const chosen = rows[pivot]!
    if (Math.abs(chosen[k]!) < TINY) return null
    rows[pivot] = rows[k]!
    rows[k] = chosen
    for (const row of rows) {
      const factor = row === chosen ? 0 : row[k]! / chosen[k]!
      if (factor === 0) continue
      for (let column = k; column < 9; column++) row[column]! -= factor * chosen[column]!
    }
  }
  return [...rows.map((row, at) => row[8]! / row[at]!), 1]
}

export function applyHomography(h: Homography, { x, y }: Point): Point {
  const w = h[6]! * x + h[7]! * y + h[8]!
  return { x: (h[0]! * x + h[1]! * y + h[2]!) / w, y: (h[3]! * x + h[4]! * y + h[5]!) / w }
}
