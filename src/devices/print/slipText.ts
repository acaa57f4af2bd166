import { plainLetters } from './plainLetters'

/** Text as a receipt printer takes it: printable ASCII in lines of a fixed number of characters. */

export const columnsFor = (width: number): number => (width === 80 ? 48 : 32)

const ACCENTS = /[\u0300-\u036f]/g

export function ascii(text: string): string {
  if (/^[\x20-\x7e]*$/.test(text)) return text
  return plainLetters(text)
    .replace(/[·•]/g, '-')
    .replaceAll('×', 'x')
    .normalize('NFKD')
    .replace(ACCENTS, '')
    .replace(/[^\x20-\x7e]/g, '?')
}

/** Breaks at blanks. A word longer than a line, such as a link, goes on in the next one. */
export function wrap(text: string, width: number): string[] {
  const lines: string[] = []
  let line = ''
  for (const word of text.split(/\s+/).filter(Boolean).map(ascii)) {
    if (line && line.length + 1 + word.length <= width) {
      line += ` ${word}`
      continue
    }
    if (line) lines.push(line)
    let rest = word
    for (; rest.length > width; rest = rest.slice(width)) lines.push(rest.slice(0, width))
    line = rest
  }
  return line ? [...lines, line] : lines
}

/** One line with the value flush right. */
export function pair(label: string, value: string, width: number): string {
  const shown = ascii(value)
  const left = ascii(label).slice(0, Math.max(width - shown.length - 1, 1))
  return left + shown.padStart(width - left.length)
}

/** As `pair`, but what is too long takes further lines: neither a label nor a figure is ever cut. */
export function pairLines(label: string, value: string, width: number): string[] {
  const shown = ascii(value)
  if (ascii(label).length + 1 + shown.length <= width) return [pair(label, value, width)]
  if (shown.length > width) return [...wrap(label, width), ...wrap(value, width)]
  const lines = wrap(label, width)
  const last = lines.at(-1) ?? ''
  return last.length + 1 + shown.length <= width
    ? [...lines.slice(0, -1), pair(last, shown, width)]
    : [...lines, shown.padStart(width)]
}
