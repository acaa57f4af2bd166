import { type Box, isUsable } from './pageCorners'

/** A word of a photo with its box, in pixels. */
export interface WordBox extends Box {
  text: string
  /** Words that were read on one line share it. */
  line: number
}

export interface LayoutCell {
  /** Its left edge in per cent of the page's width. */
  x: number
  text: string
}

export interface LayoutRow {
  cells: readonly LayoutCell[]
}

export interface LayoutPage {
  rows: readonly LayoutRow[]
}

export const LAYOUT_LIMITS = { pages: 10, rows: 400, cells: 30, text: 200 } as const

/** In heights of a line: words that are so near each other's middle stand in one row. */
const SAME_ROW = 0.6
/** In widths of a letter: a wider gap begins another column. */
export const SAME_CELL = 1.6

const upperMedian = (values: readonly number[]): number =>
  [...values].sort((a, b) => a - b)[Math.floor(values.length / 2)] ?? 0

const middleOf = ({ y, h }: Box): number => y + h / 2

type Piece = Box & { text: string }

function cellsOf(pieces: readonly Piece[], letter: number, pageWidth: number): LayoutCell[] {
  const cells: (LayoutCell & { end: number })[] = []
  for (const { x, w, text } of [...pieces].sort((a, b) => a.x - b.x)) {
    const last = cells.at(-1)
    if (last && x <= last.end + SAME_CELL * letter) {
      last.text = `${last.text} ${text}`.slice(0, LAYOUT_LIMITS.text)
      last.end = x + w
    } else if (cells.length < LAYOUT_LIMITS.cells) {
      const left = Math.round((x / pageWidth) * 1000) / 10
      cells.push({
        x: Math.min(100, Math.max(0, left)),
        text: text.slice(0, LAYOUT_LIMITS.text),
        end: x + w,
      })
    }
  }
  return cells.map(({ x, text }) => ({ x, text }))
}

/** Words as the rows and columns in which they stand. */
export function rowsFromWords(words: readonly Piece[], pageWidth: number): LayoutRow[] {
  const kept = words
    .map((word) => ({ ...word, text: word.text.replace(/\s+/g, ' ').trim() }))
    .filter((word) => word.text !== '' && isUsable(word))
  if (kept.length === 0 || pageWidth <= 0) return []
  const lineHeight = upperMedian(kept.map(({ h }) => h))
  const letter = upperMedian(kept.map(({ w, text }) => w / text.length))
  const rows: { middle: number; pieces: Piece[] }[] = []
  for (const word of kept.sort((a, b) => middleOf(a) - middleOf(b))) {
    const middle = middleOf(word)
    const last = rows.at(-1)
    if (last && Math.abs(middle - last.middle) <= SAME_ROW * lineHeight) {
      last.pieces.push(word)
      last.middle += (middle - last.middle) / last.pieces.length
    } else rows.push({ middle, pieces: [word] })
  }
  return rows
    .slice(0, LAYOUT_LIMITS.rows)
    .map(({ pieces }) => ({ cells: cellsOf(pieces, letter, pageWidth) }))
}
