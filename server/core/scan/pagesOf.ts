import { extractTextItems } from 'unpdf'
import { type LayoutPage, rowsFromWords } from '#/documents/scan/rules/layoutRows'
import { defaultCorners, type PageCorners, validCorners } from '#/documents/scan/rules/pageCorners'
import type { PhotoWords } from '#/documents/scan/rules/readerTable'
import { rowsOnPage } from '#/documents/scan/rules/rowsOnPage'
import { FAILURE_REASONS } from '#/documents/scan/rules/failureReasons'
import { mimeOf } from '#/documents/scan/rules/scanTypes'
import { refuse } from '../../frame/refusal'
import { photoWords } from './photoWords'
import { rowsIn } from './rowsIn'
import { columnsIn } from './tableRow'

export interface ReadPages {
  pages: LayoutPage[]
  /** From 0 to 100. */
  confidence: number
}

/** Why a paper has no rows of text. */
export const whyEmpty = (file?: Uint8Array): string =>
  file && mimeOf(file) === 'application/pdf' ? FAILURE_REASONS.noPdfText : FAILURE_REASONS.noText

const LONGEST_SIDE = 2000
/** Wider than any page of a bill, in points. */
const PDF_WIDTH = 612

interface Piece {
  text: string
  x: number
  y: number
  w: number
  h: number
}

/** In heights of a letter: pieces that are so near stand in one word. */
const SAME_WORD = 0.08

/** A PDF has "ffi" and its like as pieces of their own: "o", "ffi" and "ce" are one word. */
function wholeWords(pieces: readonly Piece[]): Piece[] {
  const words: Piece[] = []
  for (const piece of pieces) {
    const last = words.at(-1)
    const isNext =
      last !== undefined &&
      last.y === piece.y &&
      Math.abs(piece.x - last.x - last.w) < SAME_WORD * piece.h &&
      !/\s$/.test(last.text) &&
      !/^\s/.test(piece.text)
    if (isNext) {
      last.text += piece.text
      last.w = piece.x + piece.w - last.x
    } else words.push({ ...piece })
  }
  return words
}

async function pdfPages(bytes: Uint8Array): Promise<ReadPages> {
  // A broken or locked file says nothing, and that is what the answer tells.
  const { items } = await extractTextItems(bytes.slice()).catch(() => ({ items: [] }))
  const pages = items.map((page) => {
    const top = Math.max(0, ...page.map(({ y }) => y))
    const words = wholeWords(
      page.map(({ str: text, x, y, width: w, fontSize: h }) => ({
        // A PDF counts from the foot of its page.
        text,
        x,
        y: top - y,
        w,
        h,
      })),
    )
    const width = Math.max(PDF_WIDTH, ...words.map(({ x, w }) => x + w))
    return { rows: rowsFromWords(words, width) }
  })
  return { pages: pages.filter(({ rows }) => rows.length > 0), confidence: 100 }
}

/** The rows of text on a paper: inside its corners on a photo, or as a PDF has them. */
export async function pagesOf(bytes: Uint8Array, corners: PageCorners | null): Promise<ReadPages> {
  const type = mimeOf(bytes)
  if (!type) {
    return refuse(
      400,
      'NOT_A_PAPER',
      'That is not a readable photo or PDF. Pick a JPG, PNG, WEBP or PDF of the bill.',
    )
  }
  if (type === 'application/pdf') return pdfPages(bytes)
  const outline = corners && validCorners(corners) ? corners : defaultCorners()
  const rowsOf = ({ words, width, height }: PhotoWords) =>
    rowsOnPage(words, outline, width, height, LONGEST_SIDE)
  const hasTable = (read: PhotoWords) =>
    rowsIn([{ rows: rowsOf(read) }]).some((row) => columnsIn(row) !== null)
  const read = await photoWords(bytes, hasTable).catch((failure: unknown) => {
    console.error(failure)
    return refuse(
      503,
      'NO_READER',
      'The server cannot read photos now. The paper is not to blame: try again, or write it by hand.',
    )
  })
  const rows = rowsOf(read)
  return { pages: rows.length > 0 ? [{ rows }] : [], confidence: read.confidence }
}
