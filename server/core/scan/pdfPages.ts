import { extractTextItems } from 'unpdf'
import { rowsFromWords } from '#/documents/scan/rules/layoutRows'
import type { ReadPages } from './pagesOf'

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

export async function pdfPages(bytes: Uint8Array): Promise<ReadPages> {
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
