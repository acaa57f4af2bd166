import type { CardQr } from './cardQr'

/** The colours and the font of a drawing. Those of the paper are the same by day and by night. */
export interface CardPalette {
  paper: string
  ink: string
  /** Quieter text. */
  soft: string
  /** The cream ground of the elegant card. */
  warm: string
  /** The dark ground of the night card. */
  night: string
  onNight: string
  accent: string
  onAccent: string
  font: string
}

export const CARD_FONT_FALLBACK = "'Noto Sans Devanagari', 'Noto Sans Gujarati', sans-serif"

export const escapeSvg = (text: string): string =>
  text
    .replaceAll('&', '&amp;')
    .replaceAll('<', '&lt;')
    .replaceAll('>', '&gt;')
    .replaceAll('"', '&quot;')

/** What a cut may leave of an emoji, with which no picture can be made, or of two joined letters of India. */
const HALF_LETTER = /(?:[\uD800-\uDBFF]|\u094D|\u0ACD|\u200D)$/

/** A word that is longer than a line stands alone on it, whole. What has no room ends in "…". */
export function wrapText(text: string, width: number, maxLines = 2): string[] {
  const lines: string[] = []
  let line = ''
  for (const word of text.split(/\s+/).filter(Boolean)) {
    if (line && line.length + 1 + word.length > width) {
      lines.push(line)
      line = word
    } else line = line ? `${line} ${word}` : word
  }
  if (line) lines.push(line)
  if (lines.length <= maxLines) return lines
  const shown = lines.slice(0, maxLines)
  const last = (shown.pop() ?? '').slice(0, Math.max(1, width - 1))
  return [...shown, `${last.replace(HALF_LETTER, '')}…`]
}

interface Run {
  column: number
  row: number
  length: number
}

/** The dark squares that touch each other in a row: one box for them has no seams. */
export const darkRuns = ({ rows }: CardQr): Run[] =>
  rows.flatMap((text, row) =>
    [...text.matchAll(/1+/g)].map((run) => ({ column: run.index, row, length: run[0].length })),
  )

/** The dark squares of a code as one path, in a box of so many units with a margin inside. */
export function qrPath(code: CardQr, side: number, margin: number): string {
  const m = (side - 2 * margin) / code.size
  const at = (value: number) => value.toFixed(2)
  return darkRuns(code)
    .map(({ column, row, length }) => {
      const [x, y] = [at(margin + column * m), at(margin + row * m)]
      return `M${x} ${y}h${at(length * m)}v${at(m)}h${at(-length * m)}z`
    })
    .join('')
}

/** Numbers as short as they can be: 169.4, and not what floating point makes of it. */
export const short = (value: number): string => String(Number(value.toFixed(4)))

type Attributes = Readonly<Record<string, string | number | undefined>>

export const element = (name: string, attributes: Attributes, content?: string): string => {
  const written = Object.entries(attributes).flatMap(([key, value]) =>
    value === undefined ? [] : ` ${key}="${typeof value === 'number' ? short(value) : value}"`,
  )
  const start = `<${name}${written.join('')}`
  return content === undefined ? `${start}/>` : `${start}>${content}</${name}>`
}

export interface Line {
  text: string
  x: number
  y: number
  size: number
  weight?: number
  fill: string
  isCentred?: boolean | undefined
}

export const drawLine = (
  { text, x, y, size, weight, fill, isCentred }: Line,
  font: string,
): string =>
  element(
    'text',
    {
      x,
      y,
      'text-anchor': isCentred ? 'middle' : undefined,
      'font-size': size,
      'font-weight': weight,
      fill,
      'font-family': escapeSvg(font),
    },
    escapeSvg(text),
  )

/** The widest letters of the fonts in use, as a share of their size; those of India are wider than Latin ones. */
const widthOf = (text: string): number =>
  Array.from(text).reduce((sum, letter) => {
    if (/\p{M}/u.test(letter)) return sum
    if (/[\u0900-\u0DFF]/u.test(letter)) return sum + 0.72
    if (/[MW@%]/.test(letter)) return sum + 0.95
    if (/[A-Z]/.test(letter)) return sum + 0.72
    return sum + (/[ .,:;'|ijl]/.test(letter) ? 0.32 : 0.6)
  }, 0)

const SMALLEST = 8

/** A line that is longer than its room is drawn smaller: what runs off the paper cannot be read. */
export function fitted(line: Line, room: number): Line {
  const needed = widthOf(line.text) * line.size
  if (needed <= room) return line
  return { ...line, size: Math.max(SMALLEST, Math.floor((line.size * room) / needed)) }
}
