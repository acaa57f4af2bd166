import { utils, write, type CellObject } from '@e965/xlsx'
import { csvCell, paiseToRupeeString } from '#/settings/data/rules/csvCell'

/** Money stays apart from plain numbers: it is written in rupees, with its two places. */
export type SheetCell = string | number | null | { paise: number }

export type SheetFormat = 'csv' | 'xlsx'

const TYPES: Readonly<Record<SheetFormat, string>> = {
  csv: 'text/csv; charset=utf-8',
  xlsx: 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
}

const WIDEST = 60

/** A file of these rows, the first of them the headings, for the phone to save and share. */
export function sheetFile(
  name: string,
  rows: readonly (readonly SheetCell[])[],
  format: SheetFormat,
): Response {
  const bytes = format === 'csv' ? csvOf(rows) : excelOf(rows)
  const fileName = encodeURIComponent(`${name}.${format}`)
  return new Response(bytes, {
    headers: {
      'Content-Type': TYPES[format],
      'Content-Disposition': `attachment; filename*=UTF-8''${fileName}`,
    },
  })
}

/** Without the mark at its start Excel shows Hindi and Gujarati as rubbish. */
export function csvOf(rows: readonly (readonly SheetCell[])[]): string {
  return `\uFEFF${rows.map((row) => `${row.map((cell) => csvCell(shown(cell))).join(',')}\r\n`).join('')}`
}

function excelOf(rows: readonly (readonly SheetCell[])[]): Uint8Array<ArrayBuffer> {
  const sheet = utils.aoa_to_sheet(rows.map((row) => row.map(excelCell)))
  sheet['!cols'] = widthsOf(rows.map((row) => row.map(shown))).map((wch) => ({ wch }))
  const book = utils.book_new(sheet, 'Sheet1')
  return new Uint8Array(write(book, { type: 'array', bookType: 'xlsx', compression: true }))
}

/**
 * A title or a sentence beside empty cells runs on over them. As wide as that, the first column would fill a printed
 * page, and the amounts come on the next.
 */
function widthsOf(rows: readonly string[][]): number[] {
  const columns = Math.max(0, ...rows.map((row) => row.length))
  const table = columns > 1 ? rows.filter((row) => row.slice(1).some(Boolean)) : rows
  return Array.from({ length: columns }, (_, column) =>
    Math.min(WIDEST, Math.max(0, ...table.map((row) => row[column]?.length ?? 0)) + 2),
  )
}

function shown(cell: SheetCell): string {
  if (cell === null) return ''
  return typeof cell === 'object' ? paiseToRupeeString(cell.paise) : String(cell)
}

/** A text is never taken for a formula, whatever it begins with. */
function excelCell(cell: SheetCell): CellObject | null {
  if (cell === null) return null
  if (typeof cell === 'object') return { t: 'n', v: cell.paise / 100, z: '#,##0.00' }
  return typeof cell === 'number' ? { t: 'n', v: cell } : { t: 's', v: cell }
}
