import type { TextToDraw } from './drawText.types'
import { tillPrinter } from './tillPrinter'

/** Rows of black dots, eight to a byte, as wide as asked; null where this build cannot draw. */
export async function drawText(text: TextToDraw, width: number): Promise<Uint8Array | null> {
  const { value, bold, large, centred } = text
  return (await tillPrinter()?.draw(text.text, value, bold, large, centred, width)) ?? null
}
