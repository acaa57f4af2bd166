import type { CodeRead } from '#/platform/camera.types'

/** The middle of a code; null where the camera does not say where it is. */
function centreOf({ cornerPoints = [], bounds }: CodeRead): { x: number; y: number } | null {
  if (cornerPoints.length >= 2) {
    const mean = (axis: 'x' | 'y') =>
      cornerPoints.reduce((sum, point) => sum + point[axis], 0) / cornerPoints.length
    return { x: mean('x'), y: mean('y') }
  }
  if (!bounds) return null
  const { origin, size } = bounds
  const centre = { x: origin.x + size.width / 2, y: origin.y + size.height / 2 }
  return Number.isFinite(centre.x) && Number.isFinite(centre.y) ? centre : null
}

/** Whether a code is held up to the camera, and not only seen at the edge of its picture. */
export function inScanBox(read: CodeRead, width: number, height: number, margin = 0.1): boolean {
  const centre = centreOf(read)
  if (!centre || !(width > 0 && height > 0)) return true
  const inside = (at: number, length: number) =>
    at >= margin * length && at <= (1 - margin) * length
  return inside(centre.x, width) && inside(centre.y, height)
}
