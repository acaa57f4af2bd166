/*
 * Draws EAN-13 codes into a still YUV4MPEG2 film. Each code becomes one row of light and dark
 * modules, which is painted into a shared brightness plane, and the finished picture is written
 * twice behind one header.
 */
import { readFile, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { prepareZXingModule, writeBarcode } from 'zxing-wasm/writer'
import { ROOT } from '../scripts/packages.mjs'

const WIDTH = 1280
const HEIGHT = 720
const MODULE = 4
const BAR_HEIGHT = 240

let isReady = false

async function barsOf(code: string): Promise<Uint8ClampedArray> {
  if (!isReady) {
    // The writer gets its wasm from disk once per process. Copying the Buffer gives an ArrayBuffer
    // that holds these bytes alone.
    const wasm = await readFile(join(ROOT, 'node_modules/zxing-wasm/dist/writer/zxing_writer.wasm'))
    prepareZXingModule({ overrides: { wasmBinary: new Uint8Array(wasm).buffer } })
    isReady = true
  }
  const { error, symbol } = await writeBarcode(code, { format: 'EAN13' })
  if (error) throw new Error(error)
  // Bars look the same in every row, so the first row is enough.
  return symbol.data.slice(0, symbol.width)
}

/** A film for Chromium to take as its camera: the codes, side by side on white paper. */
export async function filmCodes(path: string, codes: readonly string[]): Promise<void> {
  const light = Buffer.alloc(WIDTH * HEIGHT, 235)
  const top = (HEIGHT - BAR_HEIGHT) / 2
  for (const [at, code] of codes.entries()) {
    const bars = await barsOf(code)
    // Centres each code in an equal share of the width: with two codes of 95 modules, the first
    // starts at 320 - 190 = 130 and the second at 770. A code wider than its share would run into
    // its neighbour.
    const left = Math.round(((at + 0.5) * WIDTH) / codes.length - (bars.length * MODULE) / 2)
    for (const [i, level] of bars.entries()) {
      if (level > 0) continue
      for (let y = top; y < top + BAR_HEIGHT; y++) {
        const start = y * WIDTH + left + i * MODULE
        light.fill(16, start, start + MODULE)
      }
    }
  }
  // 4:2:0 colour has two planes of a quarter size each, together half the pixels; 128 is neutral
  // grey in both.
  const noColour = Buffer.alloc((WIDTH * HEIGHT) / 2, 128)
  const frame = Buffer.concat([Buffer.from('FRAME\n'), light, noColour])
  const head = Buffer.from(`YUV4MPEG2 W${WIDTH} H${HEIGHT} F10:1 Ip A1:1 C420jpeg\n`)
  await writeFile(path, Buffer.concat([head, frame, frame]))
}
