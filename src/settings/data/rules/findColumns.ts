import { asciiDigits } from '#/billing/asciiDigits'
import { UNITS } from '#/masters/items/form/rules/units'
import { plainUnit } from '../bring-in/rules/plainCells'
import { mobileIn } from '../bring-in/rules/planCustomers'
import { saysWithTax } from '../bring-in/rules/withTax'
import { importFieldName } from '../tools/rules/importFields'
import { COLUMN_NAMES, type ColumnField } from './columnNames'
import { formerIn } from './formerIn'
import { isCostHeading } from './isCostHeading'
import { owedSide, owedSides } from './owedSides'
import { partyTypeIn } from './partyType'
import { plainHeading } from './plainHeading'

export interface HeadedRows {
  headings: readonly string[]
  rows: readonly (readonly string[])[]
}

const isKnown = (field: string): field is ColumnField => Object.hasOwn(COLUMN_NAMES, field)

const inWords = (names = ''): string[] => names.split(', ').filter(Boolean)

function namesOf(field: string, surest: readonly string[] = []) {
  const label = importFieldName(field, 'en')
  const { names, alone, not } = (isKnown(field) && COLUMN_NAMES[field]) || {}
  const own = [...surest, label, label.replace(/ ?\(.*$/, ''), field.toLowerCase()]
  return { names: [...own.map(plainHeading), ...inWords(names)], alone: inWords(alone), not }
}

const MOST_SIDES = 8
const OF_BALANCE = /\b(balance|dr|cr|d c|debit|receivable|payable|to pay)\b/
/** Printed ledgers have their "Dr" and "Cr" below no heading at all. */
const UNNAMED = /^(column \d+)?$/
/** What stands beside a balance of nought. */
const NOBODYS = /^([^\p{L}\d]+|nil|none|n\/?a|settled|clear(ed)?)$/iu

/**
 * Whether a column says of each balance whose it is. In a list of "Credit" alone that may as well be how its customers
 * pay, unless the heading speaks of the balance.
 */
function saysWhose(column: string, cells: readonly string[]): boolean {
  const said = cells.filter((cell) => !NOBODYS.test(cell))
  const words = new Set(said)
  // Names and amounts differ in every row, and a phone takes long to read them all.
  if (words.size > MOST_SIDES) return false
  const sides = new Set([...words].map(owedSide))
  const isPlain =
    said.every(({ length }) => length > 1) &&
    (sides.size === 2 ||
      UNNAMED.test(column) ||
      !said.some((word) => /^(credit|debit)$/i.test(word)))
  return sides.size > 0 && !sides.has(null) && (isPlain || OF_BALANCE.test(column))
}

/** Below "Pcs/Kg" or whatever else: without it loose sugar is sold by the piece. */
function areUnits(cells: readonly string[]): boolean {
  const words = [...new Set(cells)]
  return (
    words.length > 0 &&
    words.length <= UNITS.length &&
    words.every((word) => UNITS.includes(plainUnit(word)))
  )
}

const OF_PACKS = /^pack(ing)?\b/
/** Between "10 TAB" and "100 ML" there is always a "VIAL", which makes no units of the others. */
const isPackSize = (cell: string): boolean => /\d/.test(asciiDigits(cell)) && !cell.includes('=')

/** Below "Customer number", "No." or whatever else. */
const arePhones = (cells: readonly string[]): boolean =>
  cells.length > 0 && cells.every((cell) => mobileIn(asciiDigits(cell)))

export const GROUPED = /\b(under|group|category)\b/i
const SUNDRY = /^sundry (debtors|creditors)$/i

/** Ledgers stand "under" Sundry Debtors and Sundry Creditors, where others have a type. */
const saysGroup = (column: string, said: readonly string[]): boolean =>
  GROUPED.test(column) &&
  (said.some((group) => SUNDRY.test(group)) || (said.length > 0 && said.every(partyTypeIn)))

/** What some cell of a column has, whatever stands above it, if it is such a field. */
const HAS: Readonly<Partial<Record<string, RegExp>>> = {
  // "10 TAB" is the size of a pack, of which "25 10 TAB" would be in stock.
  unit: /^\D*\p{L}|=/u,
  // Excel may have cut them all short, which has to be said.
  phone: /\d{4}|e\+/i,
  sellingPriceRupees: /\d/,
  purchasePriceRupees: /\d/,
  mrpRupees: /\d/,
  openingStock: /\d/,
  openingBalanceRupees: /\d/,
}

/** Lists of medicines have the MRP as their only price, and lists of parts a description as their only name. */
const IN_PLACE = [
  ['sellingPriceRupees', 'mrpRupees'],
  ['name', 'description'],
] as const

/**
 * Which column of a list is likely to be which field. Each field gets one, and each column is one. What a known
 * application calls its fields goes before what others do.
 */
export function findColumns(
  { headings, rows }: HeadedRows,
  fields: readonly string[],
  surest: Readonly<Partial<Record<string, readonly string[]>>> = {},
): Map<string, number> {
  const columns = headings.map(plainHeading)
  const isFormer = formerIn(headings)
  const cells = headings.map((_, at) => rows.flatMap((row) => row[at]?.trim() || []))
  const found = new Map<string, number>()
  const isFree = (at: number) => !isFormer(at) && ![...found.values()].includes(at)
  // A column without any cell says nothing, whatever stands above it.
  const isOpen = (at: number) => isFree(at) && (rows.length === 0 || cells[at]?.length !== 0)
  const set = (field: string, at: number | undefined) => {
    if (at !== undefined && at >= 0 && fields.includes(field) && !found.has(field)) {
      found.set(field, at)
    }
  }
  const find = (isIt: (column: string, at: number) => boolean) =>
    columns.findIndex((column, at) => isOpen(at) && isIt(column, at))

  if (fields.includes('payableRupees')) {
    // What follows a former balance is of that.
    const isOfNow = (at: number) => at === 0 || !isFormer(at - 1)
    set(
      'balanceSide',
      find((column, at) => isOfNow(at) && saysWhose(column, cells[at] ?? [])),
    )
    set(
      'type',
      find((column, at) => saysGroup(column, cells[at] ?? [])),
    )
    const { receive, pay } = owedSides(headings, isFree, isOpen)
    set('receivableRupees', receive)
    set('payableRupees', pay)
  }
  set(
    'priceIncludesTax',
    find((_, at) => saysWithTax(headings[at] ?? '', cells[at] ?? [])),
  )

  const known = fields.map((field) => [field, namesOf(field, surest[field])] as const)
  const fits = (field: string, at: number) => {
    const [needed, said] = [HAS[field], cells[at] ?? []]
    if (field === 'packSize') return !areUnits(said)
    if (field === 'unit' && OF_PACKS.test(columns[at] ?? '') && said.some(isPackSize)) return false
    return !needed || said.length === 0 || said.some((cell) => needed.test(asciiDigits(cell)))
  }
  const take = (
    field: string,
    names: readonly string[],
    isIt: (column: string, name: string) => boolean,
  ) => {
    for (const name of found.has(field) ? [] : names) {
      set(field, name ? find((column, at) => isIt(column, name) && fits(field, at)) : undefined)
    }
  }
  for (const [field, { names, alone }] of known) {
    take(field, [...names, ...alone], (column, name) => column === name)
  }
  for (const [field, { names, not }] of known) {
    take(
      field,
      names,
      (column, name) =>
        ` ${column} `.includes(` ${name} `) &&
        !not?.test(column) &&
        (!isCostHeading(column) || field.startsWith('purchase')),
    )
  }
  set(
    'unit',
    find((_, at) => fits('unit', at) && areUnits(cells[at] ?? [])),
  )
  set(
    'phone',
    find((_, at) => arePhones(cells[at] ?? [])),
  )
  for (const [field, inItsPlace] of IN_PLACE) {
    const at = found.get(inItsPlace)
    if (at === undefined || found.has(field) || !fields.includes(field)) continue
    found.delete(inItsPlace)
    found.set(field, at)
  }
  // "Retail" and "Wholesale" are all customers.
  if (rows.length > 0 && !cells[found.get('type') ?? -1]?.some(partyTypeIn)) found.delete('type')
  // "Amount" may be anything, unless the list says whose it is, and a total what was sold, unless it is by age or size.
  const isOwed = found.has('balanceSide') || found.has('type')
  if (isOwed) take('openingBalanceRupees', ['amount'], (column, name) => column === name)
  if (columns.some((column) => /^([01] 30( day)?|xl)$/.test(column))) {
    const spread = fields.includes('displayName') ? 'openingBalanceRupees' : 'openingStock'
    take(spread, ['total'], (column, name) => column === name)
  }
  const isName = (at: number) => isOpen(at) && !NO_NAME.test(columns[at] ?? '')
  const name = fields.includes('displayName') ? 'displayName' : 'name'
  // Phones are known by it, and "Y28" says less than the brand beside it.
  take('name', ['model'], (column, model) => column === model)
  if (!found.has(name)) set(name, nameColumn(cells, isName))
  if (!found.has(name) && fields.includes('name')) {
    // Shoes and dresses have often nothing but their number.
    const at = columns.findIndex((column) => DESIGN.test(column))
    const [taken] = [...found].find(([, place]) => place === at) ?? []
    if (taken) found.delete(taken)
    set('name', at)
  }
  return found
}

const NO_NAME =
  /\b(colour|shade|size|brand|company|maker|mfg|remark|note|status|address|city|place|area|village|person|type|label|tag|number|code|location|rack|bin|date|scheme)\b/

export const DESIGN = /^((design|article|art|style)( number)?|d number)$/

/** Under whatever heading, "Dish" or "Model", names are the words that say the most. */
function nameColumn(
  cells: readonly (readonly string[])[],
  isOpen: (at: number) => boolean,
): number {
  const lengths = cells.map((said, at) =>
    isOpen(at) && said.every((cell) => /\p{L}[\p{L}\p{M}]/u.test(cell))
      ? [...new Set(said)].join('').length
      : 0,
  )
  const most = Math.max(...lengths)
  return most > 0 ? lengths.indexOf(most) : -1
}
