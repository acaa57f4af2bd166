import type { SlipPicture } from '../../print/escpos'
import { cutPicture } from './labelPicture'

/** In whole millimetres. */
export interface LabelSize {
  widthMm: number
  heightMm: number
}

export const LABEL_SIZES = [
  { widthMm: 50, heightMm: 25 },
  { widthMm: 50, heightMm: 30 },
] as const satisfies readonly LabelSize[]

/** Of one label in one job. */
const MAX_COPIES = 500

export interface PrinterLabel {
  name: string
  /** The name as a picture, where the printer has no letters for it. */
  drawnName?: SlipPicture | undefined
  /** Empty for a label without bars. */
  code: string
  price?: string | undefined
  copies: number
}

const DOTS_A_MM = 8
const EDGE = 8
const MODULES_A_SIGN = 11

/** A text as label printers can set it: other letters, and those of the command language, never reach them. */
const labelText = (text: string, most: number): string =>
  Array.from(text.replaceAll('₹', 'Rs '), (sign) => (/[ -~]/.test(sign) ? sign : '?'))
    .join('')
    .replace(/["^~\\]/g, ' ')
    .replace(/\s+/g, ' ')
    .trim()
    .slice(0, most)

/**
 * How many dots wide the thinnest bar of a code is on a label; null when there is no room for one dot, or
 * the printer would set other letters. A shorter or cleaned code would be another item's.
 */
export function barDots(code: string, { widthMm }: LabelSize): 1 | 2 | null {
  if (labelText(code, code.length) !== code) return null
  // The printer draws the bars, and may give each digit a sign of its own.
  const modules = MODULES_A_SIGN * (code.length + 3) + 2
  const room = widthMm * DOTS_A_MM - 2 * EDGE
  return code === '' || modules > room ? null : modules * 2 > room ? 1 : 2
}

function copiesOf({ copies }: PrinterLabel): number {
  return Number.isFinite(copies) ? Math.min(Math.max(Math.floor(copies), 1), MAX_COPIES) : 1
}

/** Between the edge of the label and its bars. */
const NAME_ROWS = 40

/** Label printers leave a dot white where its bit is set. */
function pictureCommand(name: SlipPicture, { widthMm }: LabelSize): string {
  const { width, height, dots } = cutPicture(name, widthMm * DOTS_A_MM - 2 * EDGE, NAME_ROWS)
  const bytes = Array.from(dots, (byte) => String.fromCharCode(byte ^ 0xff)).join('')
  return `BITMAP ${EDGE},4,${width / 8},${height},0,${bytes}`
}

function commandsOf(size: LabelSize, label: PrinterLabel): string {
  const { widthMm, heightMm } = size
  const high = heightMm * DOTS_A_MM
  const dots = barDots(label.code, size)
  const text = (y: number, words: string) => `TEXT ${EDGE},${y},"3",0,1,1,"${words}"`
  return [
    `SIZE ${widthMm} mm,${heightMm} mm`,
    'GAP 2 mm,0 mm',
    'DIRECTION 1',
    'CLS',
    label.drawnName ? pictureCommand(label.drawnName, size) : text(8, labelText(label.name, 24)),
    dots !== null &&
      `BARCODE ${EDGE},44,"128",${Math.max(24, high - 110)},1,0,${dots},${dots},"${label.code}"`,
    // Between the bars and the price the printer sets the code in letters.
    label.price && text(high - 36, labelText(label.price, 16)),
    `PRINT ${copiesOf(label)},1`,
  ]
    .filter(Boolean)
    .map((line) => `${line}\r\n`)
    .join('')
}

/** What a label printer that speaks TSPL is sent: one block for each item. */
export const labelJob = (size: LabelSize, labels: readonly PrinterLabel[]): Uint8Array =>
  Uint8Array.from(labels.map((label) => commandsOf(size, label)).join(''), (sign) =>
    sign.charCodeAt(0),
  )
