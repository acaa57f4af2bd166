import { nameWithSize } from '#/store/rules/variants'
import { DESIGN, findColumns } from '#/settings/data/rules/findColumns'
import { plainHeading } from '#/settings/data/rules/plainHeading'
import type { ImportEntity } from '#/settings/data/tools/rules/importFields'
import { importPricePaise, mrpPack, nameKey, packName } from './cells'
import { headingsOf, isRow } from './headingAt'
import { NOTHING, unitBeside, withoutUnit } from './plainCells'

export interface SheetList {
  /** What stands above the list. */
  titles: string[]
  headings: string[]
  rows: SheetRow[]
}

export interface SheetRow {
  /** The first below the headings is 1, as the file is seen in a spreadsheet. */
  row: number
  cells: string[]
  /** All that tells an article, whatever else its list has: by that the next list knows it again. */
  article?: string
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
  // Lists of parts have no other name.
  'description',
  'sku',
  'barcode',
  'mrpRupees',
  'sellingPriceRupees',
  'batchNo',
  'expiryDate',
  'category',
]

const PACKS = ['pack size', 'pack', 'packing', 'weight']
const MAKES = [
  /^part number$/,
  /^tag number$/,
  /^model( number)?$/,
  /^(brand|company|make|maker|manufacturer)( name)?$/,
]

/**
 * An article stands there once for each size, colour, design, pack, make or MRP: under one name all but the first would
 * be left out, and their stock with them. A new batch may have another MRP, but is never of another size: 250 ml would
 * be sold at the price of 100.
 */
function ownNames(headings: readonly string[], list: readonly SheetRow[]): void {
  const rows = list.map(({ cells }) => cells)
  const found = findColumns({ headings, rows }, OF_ITEMS)
  const name = found.get('name')
  if (name === undefined) return
  const columns = headings.map(plainHeading)
  const columnOf = (heading: RegExp) =>
    columns.findIndex((column, at) => at !== name && heading.test(column))
  const [size, colour, mrp] = [/^size$/, /^(colour|shade)$/, /^mrp$/].map(columnOf)
  const pack = PACKS.map((column) => columns.indexOf(column)).find((at) => at >= 0)
  const cellIn = (cells: readonly string[] = [], at = -1) =>
    (cells[at] ?? '').trim().replace(NOTHING, '')
  // Many type the name once, above all of its sizes or packs.
  rows.forEach((cells, row) => {
    const isNext = [size, colour, pack].some((at) => cellIn(cells, at))
    if (!cellIn(cells, name) && isNext) cells[name] = cellIn(rows[row - 1], name)
  })
  const named = list.filter(({ cells }) => cellIn(cells, name))
  const telling = [columnOf(DESIGN), pack, ...MAKES.map(columnOf)]
  for (const one of named) {
    const { cells } = one
    // Also where a list has one size alone: brought in again with a second one, it would be in stock twice.
    const [variantSize, variantColour] = [cellIn(cells, size), cellIn(cells, colour)]
    cells[name] = nameWithSize({ name: cellIn(cells, name), variantSize, variantColour })
    one.article = nameKey([name, ...telling].map((at) => cellIn(cells, at)).join('|'))
  }
  const tellBy = (packOf: (cells: string[]) => string) => {
    const sameNamed = Map.groupBy(named, ({ cells }) => nameKey(cellIn(cells, name)))
    for (const same of sameNamed.values()) {
      if (new Set(same.map(({ cells }) => nameKey(packOf(cells)))).size < 2) continue
      for (const { cells } of same) cells[name] = packName(cellIn(cells, name), packOf(cells))
    }
  }
  for (const at of telling) tellBy((cells) => cellIn(cells, at))
  if (found.has('batchNo') || found.has('expiryDate')) return
  tellBy((cells) => mrpPack(importPricePaise(withoutUnit(cellIn(cells, mrp)))))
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

/** A unit that stands beside each quantity, "25 Kg", or above them all, "Stock (Kg)", has a column like any other. */
function ownUnits(headings: string[], rows: string[][]): void {
  const found = findColumns({ headings, rows }, ['openingStock', 'unit'])
  const stock = found.get('openingStock')
  if (stock === undefined) return
  const ofAll = unitBeside(`0 ${/\((.*)\)/.exec(headings[stock] ?? '')?.[1] ?? ''}`)
  const units = rows.map((cells) => unitBeside(cells[stock] ?? '') || ofAll)
  if (!units.some(Boolean)) return
  const at = found.get('unit') ?? Math.max(headings.length, ...rows.map(({ length }) => length))
  while (headings.length < at) headings.push('')
  headings[at] ??= 'Unit'
  rows.forEach((cells, row) => (cells[at] = cells[at]?.trim() || (units[row] ?? '')))
}

/** The list of a sheet, without the titles above it and the headings that each of its pages repeats. */
export function listIn(sheet: readonly (readonly string[])[], entity: ImportEntity): SheetList {
  const { headings: found, at, from } = headingsOf(sheet)
  const isHeaded = !isRow(found)
  // Databases write "Sale_Price".
  const headings = found.map((heading) => (isHeaded ? heading.replaceAll('_', ' ') : ''))
  const rows = sheet.slice(isHeaded ? from : at).flatMap((cells, index): SheetRow | [] => {
    const isRepeated = cells.every(
      (cell, column) => isHeaded && cell.trim() === (found[column] ?? '').trim(),
    )
    return isRepeated || !cells.some((cell) => cell.trim() !== '')
      ? []
      : { row: index + 1, cells: [...cells] }
  })
  const texts = rows.map(({ cells }) => cells)
  wholeNames(headings, texts)
  // Whoever has a bill for each weight or design is one party all the same, and owes them all.
  if (entity === 'products') ownNames(headings, rows)
  ownUnits(headings, texts)
  ownPhones(headings, texts)
  return { titles: sheet.slice(0, at).flatMap((row) => row.filter(Boolean)), headings, rows }
}
