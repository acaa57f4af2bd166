import type { SlipPicture } from '../../print/escpos'

/** How high the platform draws letters, without the room above and below them. */
export const LETTER_DOTS = 26

const rowsOf = ({ width, height, dots }: SlipPicture): Uint8Array[] =>
  Array.from({ length: height }, (_, row) =>
    dots.subarray((row * width) / 8, ((row + 1) * width) / 8),
  )

/** In whole bytes; a text without ink has one. */
export const inkWidth = (picture: SlipPicture): number =>
  8 *
  Math.max(
    1,
    ...rowsOf(picture).map((row) =>
      row.reduce((last, byte, at) => (byte === 0 ? last : at + 1), 0),
    ),
  )

/** The upper left part of a picture, as much of it as there is room for. */
export function cutPicture(
  picture: SlipPicture,
  mostWide: number,
  mostHigh: number = picture.height,
): SlipPicture {
  const width = Math.min(picture.width, Math.floor(mostWide / 8) * 8)
  const rows = rowsOf(picture).slice(0, mostHigh)
  const dots = Uint8Array.from(rows.flatMap((row) => Array.from(row.subarray(0, width / 8))))
  return { width, height: rows.length, dots }
}
