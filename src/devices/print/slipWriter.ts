import type { TextToDraw } from '#/platform/drawText.types'
import {
  alignment,
  boldness,
  largeness,
  pictureBytes,
  qrBytes,
  TALL,
  textBytes,
  type SlipPicture,
} from './escpos'
import { ascii, columnsFor, pairLines, wrap } from './slipText'

/** Drawn texts by their `pictureKey`. */
export type SlipPictures = ReadonlyMap<string, SlipPicture>

export const pictureKey = ({ text, value, bold, large, centred }: TextToDraw): string =>
  JSON.stringify([text, value, bold, large, centred])

/** Letters of India's own scripts, from Devanagari to Sinhala. */
export const needsDrawing = (text: string): boolean => /[\u0900-\u0dff]/.test(text)

/** Writes a receipt from top to bottom, and remembers what its printer would have to draw. */
export function slipWriter(width: number, pictures?: SlipPictures) {
  const columns = columnsFor(width)
  const bytes: number[] = []
  const toDraw: TextToDraw[] = []
  const style = { bold: false, large: false, centred: false }
  let isWide = false

  const add = (more: Iterable<number>) => {
    for (const byte of more) bytes.push(byte)
  }
  const room = () => (isWide ? Math.floor(columns / 2) : columns)
  const print = (lines: readonly string[]) => {
    for (const line of lines) add([...textBytes(line), 10])
  }
  /** False when the text has to stay what the printer can write of it. */
  const draw = (text: string, value = ''): boolean => {
    if (!needsDrawing(text + value)) return false
    const wanted = { text, value, ...style }
    toDraw.push(wanted)
    const picture = pictures?.get(pictureKey(wanted))
    if (picture) add(pictureBytes(picture))
    return picture !== undefined
  }
  const text = (written: string | null | undefined) => {
    if (written && !draw(written)) print(wrap(written, room()))
  }

  return {
    columns,
    bytes,
    toDraw,
    text,
    raw: (...command: readonly number[]) => add(command),
    /** Keeps its blanks as long as it fits. */
    line: (written: string) => {
      if (ascii(written).length > room()) text(written)
      else if (!draw(written)) print([ascii(written)])
    },
    /** One line at most. */
    cut: (written: string) => {
      if (!draw(written)) print([ascii(written).slice(0, room())])
    },
    pair: (label: string, value: string) => {
      if (!draw(label, value)) print(pairLines(label, value, room()))
    },
    rule: () => print(['-'.repeat(columns)]),
    qr: (payload: string, moduleDots: number) => add(qrBytes(payload, moduleDots)),
    centre: (centred: boolean) => {
      style.centred = centred
      add(alignment(centred))
    },
    bold: (write: () => void) => {
      style.bold = true
      add(boldness(true))
      write()
      style.bold = false
      add(boldness(false))
    },
    large: (write: () => void) => {
      style.large = true
      isWide = true
      add(largeness(true))
      write()
      style.large = false
      isWide = false
      add(largeness(false))
    },
    /** High letters that take no more room in the line. */
    tall: (write: () => void) => {
      style.large = true
      add(TALL)
      write()
      style.large = false
      add(largeness(false))
    },
  }
}

export type SlipWriter = ReturnType<typeof slipWriter>
