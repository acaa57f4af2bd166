/*
 * Works out how item tiles look without a photo, and how many fit side by side.
 */
import { POS_COLOURS, type PosColour, type PosTileSize } from './posConfig'

/** One or two letters for an item without a photo. */
export function tileInitials(name: string): string {
  const words = name
    .trim()
    .split(/[\s\-_/]+/)
    .filter((word) => /\p{L}/u.test(word))
  const [first, second] = words
  if (first === undefined) return '?'
  // Array.from splits by code points, so an emoji is not cut in half.
  if (second === undefined) return Array.from(first).slice(0, 2).join('').toUpperCase()
  // Digits and signs are skipped: "7up 500 ml" keeps "7up" and "ml" and gives "UM".
  const initial = (word: string) => Array.from(word.replace(/[^\p{L}\p{M}]/gu, ''))[0] ?? ''
  return (initial(first) + initial(second)).toUpperCase()
}

/** Always the same colour for the same text. */
export function tileColour(text: string): PosColour {
  let sum = 0
  // `>>> 0` keeps the sum from going negative, which would break the index. "abc" gives 96354,
  // remainder 2, so 'c3'.
  for (let i = 0; i < text.length; i++) sum = (Math.imul(sum, 31) + text.charCodeAt(i)) >>> 0
  return POS_COLOURS[sum % POS_COLOURS.length] ?? 'c1'
}

const TILE_WIDTH = { s: 120, m: 156, l: 200 } as const satisfies Record<PosTileSize, number>

export const gridColumns = (width: number, size: PosTileSize): number =>
  Math.min(10, Math.max(2, Math.floor(width / TILE_WIDTH[size])))
