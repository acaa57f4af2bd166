import { drawText } from '#/platform/drawText'
import type { SlipPicture } from '../print/escpos'
import { buildLabelPdf, type LabelItem, type LabelOptions } from './labelPdf'
import { cutPicture, inkWidth, LETTER_DOTS } from './rules/labelPicture'

/** One line, as wide as what is written; null where this build cannot draw. */
async function lineOf(text: string): Promise<SlipPicture | null> {
  const width = Math.ceil(((text.length + 1) * LETTER_DOTS) / 8) * 8
  const style = { value: '', bold: true, large: false, centred: false }
  // Question marks on a label are better than no label.
  const dots = await drawText({ text, ...style }, width).catch(() => null)
  if (!dots) return null
  const picture = { width, height: (dots.length * 8) / width, dots }
  return cutPicture(picture, inkWidth(picture))
}

/** Names in Hindi, Gujarati and the like, for which neither label printers nor the PDF's fonts have letters. */
export async function drawnLines(
  texts: Iterable<string>,
): Promise<ReadonlyMap<string, SlipPicture>> {
  const lines = new Map<string, SlipPicture>()
  for (const text of texts) {
    const line = await lineOf(text)
    if (line) lines.set(text, line)
  }
  return lines
}

/** The labels with every text on them, in whatever script it is written. */
export async function drawnLabelPdf(
  items: readonly LabelItem[],
  options: LabelOptions,
): Promise<string> {
  const wanted = new Set<string>()
  const plain = buildLabelPdf(items, {
    ...options,
    pictureOf: (text) => {
      wanted.add(text)
      return undefined
    },
  })
  if (wanted.size === 0) return plain
  const lines = await drawnLines(wanted)
  return buildLabelPdf(items, { ...options, pictureOf: (text) => lines.get(text) })
}
