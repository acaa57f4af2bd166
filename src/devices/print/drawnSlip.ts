import { drawText } from '#/platform/drawText'
import type { TextToDraw } from '#/platform/drawText.types'
import type { SlipPicture } from './escpos'
import { columnsFor } from './slipText'
import { pictureKey, slipWriter, type SlipPictures, type SlipWriter } from './slipWriter'

const LETTER_DOTS = 12

/** A text that cannot be drawn prints as question marks, which is better than no slip. */
async function pictureOf(text: TextToDraw, width: number): Promise<SlipPicture | null> {
  const dots = await drawText(text, width).catch(() => null)
  return dots && { width, height: (dots.length * 8) / width, dots }
}

export async function drawn(texts: readonly TextToDraw[], paperMm: number): Promise<SlipPictures> {
  const pictures = new Map<string, SlipPicture>()
  for (const text of texts) {
    const key = pictureKey(text)
    const picture = pictures.has(key)
      ? null
      : await pictureOf(text, columnsFor(paperMm) * LETTER_DOTS)
    if (picture) pictures.set(key, picture)
  }
  return pictures
}

/** A slip of any kind, with all that is written in Hindi, Gujarati or another Indian script. */
export async function drawnSlip(
  write: (slip: SlipWriter) => void,
  paperMm: number,
): Promise<Uint8Array> {
  const first = slipWriter(paperMm)
  write(first)
  if (first.toDraw.length === 0) return Uint8Array.from(first.bytes)
  const slip = slipWriter(paperMm, await drawn(first.toDraw, paperMm))
  write(slip)
  return Uint8Array.from(slip.bytes)
}
