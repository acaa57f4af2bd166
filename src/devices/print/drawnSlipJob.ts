import { drawText } from '#/platform/drawText'
import type { SlipDocument } from '#/sell/issued/types'
import type { SlipPicture } from './escpos'
import { slipJob, textsToDraw, type SlipOptions } from './slipJob'
import { columnsFor } from './slipText'
import { pictureKey, type SlipText } from './slipWriter'

const LETTER_DOTS = 12

/** A text that cannot be drawn prints as question marks, which is better than no bill. */
async function pictureOf(text: SlipText, width: number): Promise<SlipPicture | null> {
  const dots = await drawText(text, width).catch(() => null)
  return dots && { width, height: (dots.length * 8) / width, dots }
}

/** The print job with all that is written in Hindi, Gujarati or another Indian script. */
export async function drawnSlipJob(
  document: SlipDocument,
  width: number,
  options: Omit<SlipOptions, 'pictures'> = {},
): Promise<Uint8Array> {
  const pictures = new Map<string, SlipPicture>()
  for (const text of textsToDraw(document, width, options)) {
    const key = pictureKey(text)
    const picture = pictures.has(key)
      ? null
      : await pictureOf(text, columnsFor(width) * LETTER_DOTS)
    if (picture) pictures.set(key, picture)
  }
  return slipJob(document, width, { ...options, pictures })
}
