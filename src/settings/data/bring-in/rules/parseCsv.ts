import { plainTyping } from '#/i18n/plainTyping'
import { withoutGuard } from '#/settings/data/rules/csvCell'

const SEPARATORS = [',', ';', '\t']

/** What stands between the cells: where the comma is for decimals, Excel writes semicolons. */
export function separatorOf(text: string): string {
  // The first lines may be titles, which have none.
  const start = text
    .split('\n', 20)
    .join('\n')
    .replace(/"[^"]*"/g, '')
  const counts = SEPARATORS.map((one) => start.split(one).length)
  return SEPARATORS[counts.indexOf(Math.max(...counts))] ?? ','
}

/**
 * The rows of a file whose cells stand between commas, or what else is said. A quote opens a quoted cell only at the cell's
 * start: in the middle it is an inch mark, which would swallow every row up to the next one.
 */
export function parseCsv(file: string, separator = ','): string[][] {
  const text = file.replace(/^\uFEFF/, '')
  const rows: string[][] = []
  let row: string[] = []
  let cell = ''
  let isQuoted = false
  const endCell = () => {
    row.push(withoutGuard(plainTyping(cell, false)))
    cell = ''
  }
  const endRow = () => {
    endCell()
    if (row.some((each) => each.trim() !== '')) rows.push(row)
    row = []
  }
  for (let at = 0; at < text.length; at++) {
    const char = text.charAt(at)
    if (isQuoted) {
      if (char !== '"') cell += char
      else if (text.charAt(at + 1) === '"') {
        cell += char
        at++
      } else isQuoted = false
    } else if (char === '"' && cell === '') isQuoted = true
    else if (char === separator) endCell()
    else if (char === '\n') endRow()
    else if (char !== '\r') cell += char
  }
  if (cell !== '' || row.length > 0) endRow()
  return rows
}
