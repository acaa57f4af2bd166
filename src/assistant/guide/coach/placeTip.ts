import type { AnchorPlace } from '#/ui/page/guide'

const ROUND = 5

interface Window {
  width: number
  height: number
}

/** What the tip takes with its buttons, and the room around it. */
const TIP_HEIGHT = 170
const GAP = 10

/** Where the ring and the tip stand: the tip below its anchor, or above one that is at the lower edge. */
export function placeTip(
  place: AnchorPlace | null,
  { width, height }: Window,
): { ring: AnchorPlace | null; tip: { top: number; left: number; width: number } } {
  const box = { left: 16, width: width - 32 }
  const isSeen = place !== null && place.y + place.height > 0 && place.y < height - ROUND
  if (!isSeen) return { ring: null, tip: { ...box, top: height / 2 - 70 } }
  const ring = {
    x: place.x - ROUND,
    y: place.y - ROUND,
    width: place.width + 2 * ROUND,
    height: place.height + 2 * ROUND,
  }
  const below = place.y + place.height + GAP
  const above = place.y - TIP_HEIGHT - GAP
  const isBelow = below + TIP_HEIGHT <= height || above < 0
  return { ring, tip: { ...box, top: isBelow ? Math.min(below, height - TIP_HEIGHT) : above } }
}
