import jsQR from 'jsqr'

const PIXELS = 4

/** What a customer's phone reads from a code that is drawn as one path of rectangles. */
export function decodedPath({ size, path }: { size: number; path: string }): string | null {
  const width = size * PIXELS
  const picture = new Uint8ClampedArray(width * width * 4).fill(255)
  for (const [, left, top, wide] of path.matchAll(/M(\d+) (\d+)h(\d+)v1h-\d+z/g)) {
    for (let y = Number(top) * PIXELS; y < (Number(top) + 1) * PIXELS; y++) {
      const from = (y * width + Number(left) * PIXELS) * 4
      for (let at = from; at < from + Number(wide) * PIXELS * 4; at += 4)
        picture.fill(0, at, at + 3)
    }
  }
  return jsQR(picture, width, width)?.data ?? null
}
