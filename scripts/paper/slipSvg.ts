/*
 * Turns the rows of a printed slip into one SVG in which a unit is a dot. `y` runs down the paper:
 * each row is drawn at its value and then moves it on by its own height, so the rows must be taken
 * in order, and the final value gives the height of the picture.
 */
import type { PrintedSlip } from '../test/receiptPrinter'

const LETTER = 12
const LINE = 30
const MARGIN = 16

/** An SVG closes gaps of plain blanks. */
const escaped = (text: string): string =>
  text.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll(' ', '\u00a0')

/** The paper as it hangs out of the printer, dot for dot. */
export function slipSvg({ rows }: PrintedSlip, width: number): string {
  const paper = (width === 80 ? 48 : 32) * LETTER
  let y = MARGIN
  const drawn = rows.map((row) => {
    const top = y
    if (row.kind !== 'text') {
      // Pictures are centred by the width of their first row: 200 dots on 384 leave 92 at the
      // left.
      const left = (paper - (row.dots[0]?.length ?? 0)) / 2
      y += row.dots.length
      const path = row.dots
        .flatMap((dots, dy) =>
          dots.map((on, dx) => (on ? `M${left + dx} ${top + dy}h1v1h-1z` : '')),
        )
        .join('')
      return `<path d="${path}"/>`
    }
    const scale = row.large ? 2 : 1
    y += LINE * scale
    // Given as `textLength`, this holds the text to the printer's grid whatever the font's own
    // widths: five large letters take 5 × 12 × 2 = 120 dots.
    const length = row.text.length * LETTER * scale
    const left = row.centred ? (paper - length) / 2 : 0
    // An empty row draws nothing, but `y` has already moved on, so the gap stays.
    if (!row.text) return ''
    return (
      `<text x="${left}" y="${top + 22 * scale}" font-size="${20 * scale}" ` +
      `font-weight="${row.bold ? 'bold' : 'normal'}" textLength="${length}">${escaped(row.text)}</text>`
    )
  })
  // The view begins at -16, so that 0 remains the paper's first dot; 576 dots become 608 with both
  // margins.
  const [w, h] = [paper + 2 * MARGIN, y + MARGIN]
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${w}" height="${h}" viewBox="${-MARGIN} 0 ${w} ${h}" font-family="Liberation Mono, monospace" style="display: block"><rect x="${-MARGIN}" width="${w}" height="${h}" fill="#fff"/>${drawn.join('')}</svg>`
}
