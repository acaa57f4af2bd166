import { variantName } from '#/store/rules/variants'
import { findColumns } from '#/settings/data/rules/findColumns'
import { plainHeading } from '#/settings/data/rules/plainHeading'
import { nameKey } from './cells'
import { headingsOf, isRow } from './headingAt'
import { unitBeside } from './plainCells'

export interface SheetList {
  /** What stands above the list. */
  titles: string[]
  headings: string[]
  /** Those below the headings. The first is 1, as the file is seen in a spreadsheet. */
  rows: { row: number; cells: string[] }[]
}

/** Contacts of a phone have a name in three columns. */
const NAME_PARTS = ['first name', 'middle name', 'last name']

function wholeNames(headings: readonly string[], rows: string[][]): void {
  const columns = headings.map(plainHeading)
  const [first = -1, ...others] = NAME_PARTS.map((part) => columns.indexOf(part))
  if (first < 0 || others.every((at) => at < 0)) return
  for (const cells of rows) {
    cells[first] = [first, ...others].flatMap((at) => cells[at]?.trim() || []).join(' ')
  }
}

const OF_ITEMS = [
  'name',
  'sku',
  'barcode',
  'mrpRupees',
  'sellingPriceRupees',
  'batchNo',
  'expiryDate',
]

const PACKS = ['size', 'pack size', 'pack', 'packing']

/**
 * An article stands there once for each size, pack, colour or MRP: under one name all but the first would be left out, and
 * their stock with them. A new batch may have another MRP, but is never of another size: 250 ml would be sold at the price
 * of 100.
 */
function ownNames(headings: readonly string[], rows: string[][]): void {
  const found = findColumns({ headings, rows }, OF_ITEMS)
  const name = found.get('name')
  if (name === undefined) return
  const columns = headings.map(plainHeading)
  const [colour, mrp] = [columns.indexOf('colour'), columns.indexOf('mrp')]
  const size = PACKS.map((pack) => columns.indexOf(pack)).find((at) => at >= 0) ?? -1
  const tell = (whole: (main: string, cell: (at: number) => string) => string) => {
    const byName = new Map<string, string[][]>()
    for (const cells of rows) {
      const key = nameKey(cells[name] ?? '')
      const same = byName.get(key)
      if (same) same.push(cells)
      else if (key) byName.set(key, [cells])
    }
    for (const same of byName.values()) {
      const names = same.map((cells) => whole(cells[name] ?? '', (at) => cells[at]?.trim() ?? ''))
      if (new Set(names).size > 1) same.forEach((cells, at) => (cells[name] = names[at] ?? ''))
    }
  }
  tell((main, cell) => variantName(main, cell(size), cell(colour)))
  if (found.has('batchNo') || found.has('expiryDate')) return
  tell((main, cell) => variantName(main, cell(mrp) && `MRP ${cell(mrp)}`, ''))
}

/** Whoever has nothing below "Mobile 1" may have a number below "Mobile 2". */
function ownPhones(headings: readonly string[], rows: string[][]): void {
  const columns = headings.map((heading) => plainHeading(heading).replace(/ \d\b/, ''))
  const hasTwins = columns.some(
    (column, at) => columns.indexOf(column) < at && /\b(mobile|phone|contact)\b/.test(column),
  )
  if (!hasTwins) return
  const phone = findColumns({ headings, rows }, ['phone']).get('phone')
  if (phone === undefined) return
  const twins = columns.flatMap((column, at) => (column === columns[phone] ? at : []))
  for (const cells of rows) {
    const filled = twins.find((at) => cells[at]?.trim())
    if (!cells[phone]?.trim() && filled !== undefined) cells[phone] = cells[filled] ?? ''
  }
}

/** A unit that stands beside each quantity, "25 Kg", has a column like any other. */
function ownUnits(headings: string[], rows: string[][]): void {
  const found = findColumns({ headings, rows }, ['openingStock', 'unit'])
  const stock = found.get('openingStock')
  if (stock === undefined) return
  const units = rows.map((cells) => unitBeside(cells[stock] ?? ''))
  if (!units.some(Boolean)) return
  const at = found.get('unit') ?? Math.max(headings.length, ...rows.map(({ length }) => length))
  while (headings.length < at) headings.push('')
  headings[at] ??= 'Unit'
  rows.forEach((cells, row) => (cells[at] = cells[at]?.trim() || (units[row] ?? '')))
}

/** The list of a sheet, without the titles above it and the headings that each of its pages repeats. */
export function listIn(sheet: readonly (readonly string[])[]): SheetList {
  const { headings: found, at, from } = headingsOf(sheet)
  const isHeaded = !isRow(found)
  // Databases write "Sale_Price".
  const headings = found.map((heading) => (isHeaded ? heading.replaceAll('_', ' ') : ''))
  const rows = sheet.slice(isHeaded ? from : at).flatMap((cells, index) => {
    const isRepeated = cells.every(
      (cell, column) => isHeaded && cell.trim() === (found[column] ?? '').trim(),
    )
    return isRepeated || !cells.some((cell) => cell.trim() !== '')
      ? []
      : [{ row: index + 1, cells: [...cells] }]
  })
  const texts = rows.map(({ cells }) => cells)
  wholeNames(headings, texts)
  ownNames(headings, texts)
  ownUnits(headings, texts)
  ownPhones(headings, texts)
  return { titles: sheet.slice(0, at).flatMap((row) => row.filter(Boolean)), headings, rows }
}
