import { csvCell } from './csvCell'

/** Rows of texts as a file for a spreadsheet. */
export const csvOf = (rows: readonly (readonly string[])[]): string =>
  rows.map((row) => `${row.map((cell) => csvCell(cell)).join(',')}\r\n`).join('')
