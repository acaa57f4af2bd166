/*
 * Draws a text on a canvas and turns it into a picture of one bit per dot. The words are wrapped
 * to the width first, the canvas is made as high as the lines need, and its pixels are then packed
 * into bytes. Measuring and drawing share one font, so the wrapped lines fit as measured.
 */
import type { TextToDraw } from './drawText.types'

const LETTER_DOTS = 26
const GAP_DOTS = 12
const DARK = 128

/**
 * A word wider than the room gets a line to itself and is not broken. Text without words gives no
 * lines.
 */
function linesOf(text: string, room: number, widthOf: (text: string) => number): string[] {
  const lines: string[] = []
  for (const word of text.split(/\s+/).filter(Boolean)) {
    const longer = lines.length > 0 ? `${lines.at(-1)} ${word}` : word
    if (lines.length > 0 && widthOf(longer) <= room) lines.splice(-1, 1, longer)
    else lines.push(word)
  }
  return lines
}

/**
 * Four bytes a pixel and eight pixels a byte make the 32. Pixel 10 lands in byte 1 as 0x80 >> 2,
 * or 0x20. Rows follow each other without padding, so each starts on a new byte only if the width
 * is a multiple of eight.
 */
function dotsOf({ data }: ImageData): Uint8Array {
  const dots = new Uint8Array(data.length / 32)
  for (let pixel = 0; pixel < data.length / 4; pixel++) {
    // The drawing is black on white, so the green channel alone tells dark from light.
    if ((data[pixel * 4 + 1] ?? 255) < DARK) {
      dots[pixel >> 3] = (dots[pixel >> 3] ?? 0) | (0x80 >> (pixel & 7))
    }
  }
  return dots
}

export async function drawText(
  { text, value, bold, large, centred }: TextToDraw,
  width: number,
): Promise<Uint8Array | null> {
  const size = large ? LETTER_DOTS * 2 : LETTER_DOTS
  const lineHeight = Math.ceil(size * 1.35)
  const canvas = document.createElement('canvas')
  const pen = canvas.getContext('2d')
  if (!pen) return null
  const font = `${bold ? 'bold ' : ''}${size}px sans-serif`
  pen.font = font
  const widthOf = (written: string) => pen.measureText(written).width
  const lines = linesOf(text, width, widthOf)
  const last = lines.at(-1) ?? ''
  // With a width of 384, a last line of 300 and a value of 80 need 392 with the gap, so the value
  // moves to an empty line of its own.
  if (value && widthOf(last) + GAP_DOTS + widthOf(value) > width) lines.push('')

  canvas.width = width
  canvas.height = Math.max(1, lines.length) * lineHeight
  pen.fillStyle = '#fff'
  pen.fillRect(0, 0, canvas.width, canvas.height)
  pen.fillStyle = '#000'
  // A new size of the canvas forgets the font.
  pen.font = font
  pen.textBaseline = 'middle'
  lines.forEach((line, i) => {
    const left = centred ? (width - widthOf(line)) / 2 : 0
    pen.fillText(line, left, (i + 0.5) * lineHeight)
  })
  if (value) pen.fillText(value, width - widthOf(value), canvas.height - lineHeight / 2)
  return dotsOf(pen.getImageData(0, 0, canvas.width, canvas.height))
}
