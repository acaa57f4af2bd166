import type { AnchorPlace } from '#/ui/page/guide'

const ROUND = 5

interface Window {
  width: number
  height: number
}

/** Where the ring and the tip stand. An anchor under the lower edge of the screen gets no ring. */
export function placeTip(
  place: AnchorPlace | null,
  { width, height }: Window,
): { ring: AnchorPlace | null; tip: { top: number; left: number; width: number } } {
  const box = { left: 16, width: width - 32 }
  if (!place || place.y > height - 120) {
    return { ring: null, tip: { ...box, top: height / 2 - 70 } }
  }
  const ring = {
    x: place.x - ROUND,
    y: place.y - ROUND,
    width: place.width + 2 * ROUND,
    height: place.height + 2 * ROUND,
  }
  return { ring, tip: { ...box, top: Math.min(place.y + place.height + 10, height - 170) } }
}
