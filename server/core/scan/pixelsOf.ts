import { mimeOf, type ScanType } from '#/documents/scan/rules/scanTypes'
import { MOST_DOTS } from '#/settings/business/rules/printSettings'

const READERS: Readonly<Partial<Record<ScanType, (view: DataView) => number>>> = {
  'image/png': (view) => view.getUint32(16) * view.getUint32(20),
  'image/jpeg': pixelsOfJpeg,
  'image/webp': pixelsOfWebp,
}

/** How large a picture is once it is unpacked, as its first bytes say; 0 where they end early. */
export function pixelsOf(photo: Uint8Array, type: ScanType): number {
  try {
    return READERS[type]?.(new DataView(photo.buffer, photo.byteOffset, photo.byteLength)) ?? 0
  } catch (failure) {
    if (failure instanceof RangeError) return 0
    throw failure
  }
}

/** Whether a picture takes too long to be drawn on a paper, however small its file is. */
export function isTooLargeToDraw(picture: Uint8Array): boolean {
  const type = mimeOf(picture)
  return type !== null && pixelsOf(picture, type) > MOST_DOTS
}

/** A frame's own mark is one of sixteen, three of which mean something else. */
const isFrame = (mark: number): boolean =>
  mark >= 0xc0 && mark <= 0xcf && ![0xc4, 0xc8, 0xcc].includes(mark)

function pixelsOfJpeg(view: DataView): number {
  let at = 2
  while (!isFrame(view.getUint8(at + 1))) {
    // Any number of these may stand before a mark.
    at += view.getUint8(at + 1) === 0xff ? 1 : 2 + view.getUint16(at + 2)
  }
  return view.getUint16(at + 5) * view.getUint16(at + 7)
}

function pixelsOfWebp(view: DataView): number {
  const kind = String.fromCharCode(view.getUint8(14), view.getUint8(15))
  if (kind === '8X') {
    const side = (at: number) => 1 + view.getUint16(at, true) + view.getUint8(at + 2) * 0x1_0000
    return side(24) * side(27)
  }
  if (kind === '8L') {
    const sides = view.getUint32(21, true)
    return (1 + (sides & 0x3fff)) * (1 + ((sides >> 14) & 0x3fff))
  }
  return (view.getUint16(26, true) & 0x3fff) * (view.getUint16(28, true) & 0x3fff)
}
