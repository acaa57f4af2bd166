/*
 * Paints the rectangles of a path black on a white RGBA image and has ZXing read it, which gives
 * the text a scanner would get, or undefined when it finds no code.
 */
import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader'
import { ROOT } from '../packages.mjs'

const PIXELS = 4

/** What a customer's phone reads from a code that is drawn as one path of rectangles. */
export async function decodedPath({ size, path }: { size: number; path: string }) {
  const wasm = await readFile(join(ROOT, 'node_modules/zxing-wasm/dist/reader/zxing_reader.wasm'))
  prepareZXingModule({ overrides: { wasmBinary: new Uint8Array(wasm).buffer } })
  const width = size * PIXELS
  const data = new Uint8ClampedArray(width * width * 4).fill(255)
  for (const [, left, top, wide] of path.matchAll(/M(\d+) (\d+)h(\d+)v1h-\d+z/g)) {
    for (let y = Number(top) * PIXELS; y < (Number(top) + 1) * PIXELS; y++) {
      const from = (y * width + Number(left) * PIXELS) * 4
      // Red, green and blue go to 0 while the fourth byte, alpha, stays 255: the rectangle is
      // opaque black.
      for (let at = from; at < from + Number(wide) * PIXELS * 4; at += 4) data.fill(0, at, at + 3)
    }
  }
  const [found] = await readBarcodes({ data, width, height: width, colorSpace: 'srgb' })
  return found?.text
}
