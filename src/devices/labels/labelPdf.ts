import { codeName } from '#/billing/codeName'
import { formatPaise } from '#/billing/units'
import { trk } from '#/i18n/tr'
import { ean13CheckDigit } from '#/store/rules/ean13CheckDigit'
import { assemblePdf, pdfNumber } from '../pdf/assemblePdf'
import type { SlipPicture } from '../print/escpos'
import { needsDrawing } from '../print/slipWriter'
import { isEan13 } from '../scan/rules/scaleBarcode'
import { barcodeWidth, bars, type Symbology } from './rules/barcode'
import { cutPicture, LETTER_DOTS } from './rules/labelPicture'

/** Sizes in millimetres. */
export interface LabelPreset {
  id: string
  label: string
  sub: string
  cols: number
  rows: number
  w: number
  h: number
  pageW: number
  pageH: number
}

const A4 = { pageW: 210, pageH: 297 }
const roll = (w: number, h: number) => ({ cols: 1, rows: 1, w, h, pageW: w, pageH: h })

export const PRESETS: readonly LabelPreset[] = [
  {
    id: 'a4-65',
    label: 'A4 · 65 up',
    sub: '38.1 × 21.2 mm · 5 × 13',
    cols: 5,
    rows: 13,
    w: 38.1,
    h: 21.2,
    ...A4,
  },
  {
    id: 'a4-24',
    label: 'A4 · 24 up',
    sub: '63.5 × 33.9 mm · 3 × 8',
    cols: 3,
    rows: 8,
    w: 63.5,
    h: 33.9,
    ...A4,
  },
  {
    id: 'a4-12',
    label: 'A4 · 12 up',
    sub: '99.1 × 42.3 mm · 2 × 6',
    cols: 2,
    rows: 6,
    w: 99.1,
    h: 42.3,
    ...A4,
  },
  {
    id: 'roll-50',
    label: trk('Thermal · 50 mm'),
    sub: trk('50 × 25 mm · one per label'),
    ...roll(50, 25),
  },
  {
    id: 'roll-38',
    label: trk('Thermal · 38 mm'),
    sub: trk('38 × 25 mm · one per label'),
    ...roll(38, 25),
  },
]

/** What has its printer cut it off one by one. */
const isRoll = ({ cols, rows }: LabelPreset): boolean => cols * rows === 1

/** Cut sheets have a strip between their columns; their rows touch. */
const BETWEEN_COLS = 2.5

export interface LabelItem {
  name: string
  code: string | null
  pricePaise: number | null
  hsn: string | null
  /** What one looks for first, such as size and colour. */
  lead?: string | undefined
  extra?: readonly string[]
}

export interface LabelOptions {
  preset: LabelPreset
  symbology: Symbology
  show: Readonly<Record<'company' | 'name' | 'code' | 'price' | 'hsn', boolean>>
  businessName: string
  /** Labels that are gone already from the first sheet. */
  blanks: number
  /** What is written in letters that the PDF's fonts lack. */
  pictureOf?: (text: string) => SlipPicture | undefined
}

const MM = 72 / 25.4

/** What the bars of an item's label say; null when it cannot have any of this kind. */
export function codeFor(
  barcode: string | null | undefined,
  sku: string | null | undefined,
  symbology: Symbology,
): string | null {
  const own = barcode?.trim() ?? ''
  if (symbology === 'ean13') {
    // Twelve digits may be an American product's whole number.
    const whole = [own, `0${own}`].find(isEan13)
    if (whole) return whole
    const check = ean13CheckDigit(own)
    return check === null ? null : `${own}${check}`
  }
  const code = own || sku?.trim() || ''
  return barcodeWidth(code, symbology) > 0 ? code : null
}

/** Beside the bars, on either side, in modules: without it no reader finds where they begin. */
const QUIET = 10
const THINNEST_MM = 0.125

/**
 * How many millimetres wide the thinnest bar of a code is; null when no printer could set it apart from the next.
 * Label printers have eight dots to the millimetre, and a bar of one and a half comes out as one or as two.
 */
function moduleMm(preset: LabelPreset, code: string, symbology: Symbology): number | null {
  const modules = barcodeWidth(code, symbology) + 2 * QUIET
  const module = isRoll(preset)
    ? Math.floor(preset.w / THINNEST_MM / modules) * THINNEST_MM
    : (preset.w - 2) / modules
  return module >= THINNEST_MM ? module : null
}

/** Whether a label is wide enough for the bars of a code. */
export const hasRoomFor = (preset: LabelPreset, code: string, symbology: Symbology): boolean =>
  moduleMm(preset, code, symbology) !== null

const placesOf = ({ cols, rows }: LabelPreset): number => cols * rows

export const blanksOn = (preset: LabelPreset, blanks: number): number =>
  Math.min(Math.max(blanks, 0), placesOf(preset) - 1)

export const sheetCount = (labels: number, blanks: number, preset: LabelPreset): number =>
  labels === 0 ? 0 : Math.ceil((labels + blanks) / placesOf(preset))

export function priceText(paise: number): string {
  const text = formatPaise(paise).replace('₹', 'Rs. ')
  return text.includes('.', 3) ? text : `${text}.00`
}

/** A text as the body of a PDF's string, whose fonts know English letters alone. */
export const pdfText = (text: string): string =>
  Array.from(text.replaceAll('₹', 'Rs.'), (sign) => (/[ -~·]/.test(sign) ? sign : '?'))
    .join('')
    .replace(/[\\()]/g, '\\$&')
    .replaceAll('·', '\\267')

/** Black where a bit is set, over whatever lies there. */
function pictureOps({ width, height, dots }: SlipPicture, left: number, low: number, dot: number) {
  const hex = Array.from(dots, (byte) => byte.toString(16).padStart(2, '0')).join('')
  const place = [width * dot, 0, 0, height * dot, left, low].map(pdfNumber).join(' ')
  const about = `/W ${width} /H ${height} /IM true /BPC 1 /D [1 0] /F /AHx`
  return `q ${place} cm BI ${about} ID ${hex}> EI Q`
}

/** Mean width of a letter beside its height. */
const LETTER = 0.55

/** Below these the price still has its place on the lowest label. */
const MOST_ROWS = 2

/** The facts in as few rows as they fit into: an expiry that was asked for is not left out for its length. */
function rowsOf(facts: readonly string[], most: number): string[] {
  const rows: string[] = []
  for (const fact of facts) {
    const longer = `${rows.at(-1)} · ${fact}`
    if (rows.length > 0 && longer.length <= most) rows[rows.length - 1] = longer
    else rows.push(fact)
  }
  return rows
}

interface Place {
  x: number
  top: number
}

function drawLabel(item: LabelItem, place: Place, options: LabelOptions): string[] {
  const { preset, symbology, show, businessName } = options
  const [width, height] = [preset.w * MM, preset.h * MM]
  const isSmall = preset.h < 26
  const usable = width - 2 * MM
  const middle = place.x + width / 2
  let cursor = place.top - MM
  const ops: string[] = []

  const mostLetters = (millimetres: number): number =>
    Math.max(1, Math.floor(usable / (LETTER * millimetres * MM)))

  function line(text: string, millimetres: number, isBold: boolean): void {
    const size = millimetres * MM
    const picture = needsDrawing(text) ? options.pictureOf?.(text) : undefined
    if (picture) {
      const dot = size / LETTER_DOTS
      const shown = cutPicture(picture, usable / dot)
      const low = cursor + 0.1 * size - shown.height * dot
      ops.push(pictureOps(shown, middle - (shown.width * dot) / 2, low, dot))
      cursor -= 1.15 * size
      return
    }
    const signs = Array.from(text)
    const most = mostLetters(millimetres)
    const fitting = signs.length > most ? [...signs.slice(0, Math.max(1, most - 1)), '.'] : signs
    const left = middle - (fitting.length * size * LETTER) / 2
    const at = `${pdfNumber(left)} ${pdfNumber(cursor - 0.8 * size)}`
    const font = `/${isBold ? 'F2' : 'F1'} ${pdfNumber(size)} Tf`
    ops.push(`BT ${font} ${at} Td (${pdfText(fitting.join(''))}) Tj ET`)
    cursor -= 1.15 * size
  }

  function barcode(code: string): void {
    const drawn = bars(code, symbology)
    const module = (moduleMm(preset, code, symbology) ?? 0) * MM
    if (!drawn || module === 0) return
    const first = middle - (barcodeWidth(code, symbology) * module) / 2
    const tall = (isSmall ? 7 : 9) * MM
    const bottom = cursor - 0.4 * MM - tall
    for (const { x, w } of drawn) {
      const box = [first + x * module, bottom, w * module, tall]
      ops.push(`${box.map(pdfNumber).join(' ')} re f`)
    }
    cursor = bottom - 0.4 * MM
  }

  const { name, code, pricePaise, hsn, lead, extra = [] } = item
  if (show.company && !isSmall && businessName) line(businessName.toUpperCase(), 1.6, false)
  if (show.name) line(name, isSmall ? 1.7 : 2.1, true)
  if (code) barcode(code)
  if (show.code && code) line(code, isSmall ? 1.5 : 1.8, false)
  if (lead) line(lead, isSmall ? 2.1 : 2.7, true)
  const fine = isSmall ? 1.5 : 1.8
  for (const row of rowsOf(extra, mostLetters(fine)).slice(0, MOST_ROWS)) line(row, fine, false)
  const last = [
    show.price && pricePaise !== null && priceText(pricePaise),
    show.hsn && hsn && codeName(hsn),
  ].filter(Boolean)
  if (last.length > 0) line(last.join('  '), isSmall ? 2 : 2.4, true)

  const clip = [place.x, place.top - height, width, height].map(pdfNumber).join(' ')
  return [`q ${clip} re W n`, ...ops, 'Q']
}

/** One PDF page for each sheet or label of a roll. An item that is printed three times is given three times. */
export function buildLabelPdf(items: readonly LabelItem[], options: LabelOptions): string {
  const { preset } = options
  const { cols, rows, w, h, pageW, pageH } = preset
  const places = placesOf(preset)
  const blanks = blanksOn(preset, options.blanks)
  const left = (pageW - cols * w - (cols - 1) * BETWEEN_COLS) / 2
  const top = pageH - (pageH - rows * h) / 2
  const pages = Array.from(
    { length: Math.max(1, sheetCount(items.length, blanks, preset)) },
    () => ['0 g'],
  )
  for (const [at, item] of items.entries()) {
    const cell = (at + blanks) % places
    const place = {
      x: (left + (cell % cols) * (w + BETWEEN_COLS)) * MM,
      top: (top - Math.floor(cell / cols) * h) * MM,
    }
    pages[Math.floor((at + blanks) / places)]?.push(...drawLabel(item, place, options))
  }
  return assemblePdf(
    pages.map((page) => page.join('\n')),
    pageW * MM,
    pageH * MM,
  )
}
