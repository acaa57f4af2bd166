import type { PosTileLook } from '#/sell/till/rules/posConfig'

/** Between the tiles, across and down. */
export const GAP = 10
export const BAND_HEIGHT = 62
const LEAST_HEIGHT = 172

/** Line heights, which grow with the phone's font size. */
export const NAME_LINE = 19
export const PRICE_LINE = 20
export const BADGE_HEIGHT = 24
const PADDING = 28

/**
 * All tiles of a grid are equally high: then the list knows where each row is without having drawn the
 * ones above it.
 */
export function tileHeight(look: PosTileLook, hasBadges: boolean, fontScale: number): number {
  const texts =
    2 * NAME_LINE + (look === 'photoName' ? 0 : PRICE_LINE) + (hasBadges ? BADGE_HEIGHT : 0)
  return Math.max(LEAST_HEIGHT, Math.ceil(BAND_HEIGHT + PADDING + texts * fontScale))
}
