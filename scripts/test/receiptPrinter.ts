/*
 * Turns the bytes of a print job into slips that can be checked row by row. The loop at the end of
 * `printed` reads a byte and hands 27 and 29 to functions that share the position, the unfinished
 * line, the style and the QR settings. Characters gather in the line until a 10 makes rows of it,
 * while pictures and QR codes become rows at once. A cut closes the slip, and the job fails if
 * text or rows are left after the last one.
 */
import { correction, generate } from 'lean-qr'

/**
 * A receipt printer of paper and rules. It knows the commands that a real one knows and stops at any
 * other byte; it breaks its lines at 32 or 48 characters, wherever that falls.
 */

interface Style {
  bold: boolean
  large: boolean
  /** High, and no wider than the others. */
  tall: boolean
  centred: boolean
}

export interface PrintedText extends Style {
  kind: 'text'
  text: string
}
/** Rows of dots, true where the paper is black. */
export interface PrintedPicture {
  kind: 'picture'
  dots: boolean[][]
}
export interface PrintedQr {
  kind: 'qr'
  text: string
  dots: boolean[][]
}

export interface PrintedSlip {
  rows: (PrintedText | PrintedPicture | PrintedQr)[]
  drawerPulses: number
}

const QUIET_MODULES = 4

function qrDots(text: string, moduleDots: number): boolean[][] {
  const code = generate(text, {
    minCorrectionLevel: correction.M,
    maxCorrectionLevel: correction.M,
  })
  const size = (code.size + 2 * QUIET_MODULES) * moduleDots
  // With 3 dots to a module, dots 0 to 11 give modules -4 to -1, the quiet border, and dot 12
  // gives module 0.
  const module = (dot: number) => Math.floor(dot / moduleDots) - QUIET_MODULES
  return Array.from({ length: size }, (_, y) =>
    Array.from({ length: size }, (_, x) => code.get(module(x), module(y))),
  )
}

/** What comes out of the printer, one entry for each cut. */
export function printed(bytes: Uint8Array, width: number): PrintedSlip[] {
  // Every width but 80 counts as narrow: 32 columns make 384 dots, 48 make 576.
  const columns = width === 80 ? 48 : 32
  const paperDots = columns * 12
  const slips: PrintedSlip[] = []
  let slip: PrintedSlip = { rows: [], drawerPulses: 0 }
  let style: Style = { bold: false, large: false, tall: false, centred: false }
  let line = ''
  let at = 0
  const qr = { model: 0, moduleDots: 0, level: 0, text: '' }

  // It returns `never`, so it can stand as a value after `??` or in a conditional.
  const fail = (what: string): never => {
    const near = [...bytes.subarray(Math.max(0, at - 4), at + 6)].join(' ')
    throw new Error(`The printer stops at byte ${at}: ${what} (… ${near} …)`)
  }
  const next = (): number => bytes[at++] ?? fail('the job ends within a command')
  const take = (count: number): Uint8Array => {
    if (at + count > bytes.length) fail('the job ends within its data')
    at += count
    return bytes.subarray(at - count, at)
  }
  const flag = (): boolean => {
    const value = next()
    return value === 0 || value === 1 ? value === 1 : fail('neither on nor off')
  }
  const endLine = () => {
    const room = style.large ? columns / 2 : columns
    // The first pass runs for an empty line too, so a bare line feed still gives a row. 40
    // characters in 32 columns give rows of 32 and 8, all in the style that holds when the line
    // ends.
    for (let start = 0; start === 0 || start < line.length; start += room) {
      slip.rows.push({ kind: 'text', text: line.slice(start, start + room), ...style })
    }
    line = ''
  }
  const atLineStart = () => {
    if (line) fail('a command that only counts at the start of a line')
  }
  const onPaper = (dots: boolean[][]) =>
    (dots[0]?.length ?? 0) <= paperDots ? dots : fail('a drawing wider than the paper')

  function escape(): void {
    const command = next()
    if (command === 64) style = { bold: false, large: false, tall: false, centred: false }
    else if (command === 69) style = { ...style, bold: flag() }
    else if (command === 97) {
      atLineStart()
      style = { ...style, centred: flag() }
    } else if (command === 112) {
      if (next() > 1 || next() === 0 || next() === 0) fail('no pulse')
      slip.drawerPulses++
    } else fail('unknown ESC command')
  }

  function symbol(): void {
    const length = next() + next() * 256
    // The length has its low byte first and counts the group and the command as well: `data` is
    // two shorter.
    const [group, command, ...data] = take(length)
    if (group !== 49) fail('no QR command')
    if (command === 65) qr.model = data[0] ?? 0
    else if (command === 67) qr.moduleDots = data[0] ?? 0
    else if (command === 69) qr.level = data[0] ?? 0
    else if (command === 80) qr.text = String.fromCharCode(...data.slice(1))
    else if (command === 81) {
      atLineStart()
      // These settings outlast a code, a cut and a reset of the style, so a second code may rely
      // on those of the first.
      if (qr.model !== 50 || qr.level !== 49 || !qr.text) fail('a QR code that is not set up')
      const dots = onPaper(qrDots(qr.text, qr.moduleDots))
      slip.rows.push({ kind: 'qr', text: qr.text, dots })
    } else fail('unknown QR command')
  }

  function picture(): void {
    atLineStart()
    if (next() !== 48 || next() !== 0) fail('unknown kind of picture')
    const rowBytes = next() + next() * 256
    const height = next() + next() * 256
    const data = take(rowBytes * height)
    // The highest bit of a byte is its leftmost dot: x = 10 takes byte 1 of the row and shifts it
    // right by 5.
    const dots = Array.from({ length: height }, (_, y) =>
      Array.from(
        { length: rowBytes * 8 },
        (_, x) => (((data[y * rowBytes + (x >> 3)] ?? 0) >> (7 - (x & 7))) & 1) === 1,
      ),
    )
    slip.rows.push({ kind: 'picture', dots: onPaper(dots) })
  }

  function group(): void {
    const command = next()
    if (command === 33) {
      const size = next()
      if (![0, 1, 17].includes(size)) fail('unknown size of letters')
      // Size 1 sets only `tall` and 17 only `large`, so a row never has both.
      style = { ...style, large: size === 17, tall: size === 1 }
    } else if (command === 40 && next() === 107) symbol()
    else if (command === 118) picture()
    else if (command === 86 && next() === 66 && next() === 0) {
      atLineStart()
      slips.push(slip)
      // The style is not reset here: bold or centred text goes on into the next slip.
      slip = { rows: [], drawerPulses: 0 }
    } else fail('unknown GS command')
  }

  while (at < bytes.length) {
    const byte = next()
    if (byte === 27) escape()
    else if (byte === 29) group()
    else if (byte === 10) endLine()
    else if (byte >= 32 && byte <= 126) line += String.fromCharCode(byte)
    else fail('a character that it does not have')
  }
  if (line || slip.rows.length > 0) fail('paper that is not cut off')
  return slips
}

export const textsOf = ({ rows }: PrintedSlip): string[] =>
  rows.flatMap((row) => (row.kind === 'text' ? [row.text] : []))
