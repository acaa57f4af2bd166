import { listIn, type SheetRow } from '#/settings/data/bring-in/rules/listIn'
import { withoutGuard } from '#/settings/data/rules/csvCell'
import { findColumns } from '#/settings/data/rules/findColumns'
import type { ImportEntity, ImportField } from '#/settings/data/tools/rules/importFields'
import { readOneSheet, tooLong } from '../sheets/readSheet'
import { refuse } from '../../frame/refusal'

export interface ImportFile {
  /** Which of a file's sheets this is, and those that nobody reads with it. */
  sheet: { name: string; others: string[] }
  /** What stands above the list. */
  titles: string[]
  columns: string[]
  rows: SheetRow[]
}

const MOST_ROWS = 5000
/** Each column has a name of its own: columns are told apart by that. */
function namesOf(heading: readonly string[], width: number): string[] {
  const names = new Set<string>()
  // Counted from one for each column, thousands of the same heading would keep every till waiting.
  const twins = new Map<string, number>()
  for (let at = 0; at < width; at++) {
    const typed = heading[at]?.replace(/\s+/g, ' ') || `Column ${at + 1}`
    let name = typed
    let twin = twins.get(typed) ?? 1
    while (names.has(name)) name = `${typed} (${++twin})`
    names.add(name)
    twins.set(typed, twin)
  }
  return [...names]
}

/** What tells a list of the one kind from one of the other. */
const TOLD_BY = {
  products: [
    ...(['name', 'hsnCode', 'sellingPriceRupees', 'gstRatePercent', 'unit'] as const),
    ...(['openingStock', 'purchasePriceRupees', 'mrpRupees', 'barcode'] as const),
  ],
  contacts: [
    ...(['displayName', 'phone', 'gstin', 'openingBalanceRupees', 'receivableRupees'] as const),
    ...(['payableRupees', 'addressLine1', 'city', 'email'] as const),
  ],
} as const satisfies Record<ImportEntity, readonly ImportField[]>

/** Shops keep their items and their customers in one file: neither may come in as the other. */
function isListOf(entity: ImportEntity, sheet: readonly string[][]): boolean {
  const { headings, rows } = listIn(sheet, entity)
  const list = { headings, rows: rows.map(({ cells }) => cells) }
  const fitting = (one: ImportEntity) => findColumns(list, TOLD_BY[one]).size
  const other = entity === 'products' ? 'contacts' : 'products'
  return rows.length > 0 && fitting(entity) >= fitting(other)
}

export function readImportFile(bytes: Uint8Array, entity: ImportEntity): ImportFile {
  const { rows: found, ...sheet } = readOneSheet(bytes, (rows) => isListOf(entity, rows))
  const list = listIn(found, entity)
  const rows = list.rows.map((one) => ({ ...one, cells: one.cells.map(withoutGuard) }))
  if (rows.length === 0) {
    refuse(422, 'NO_ROWS', 'That file has no rows under its headings.')
  }
  if (rows.length > MOST_ROWS) tooLong(MOST_ROWS)
  const { titles, headings } = list
  const width = Math.max(headings.length, ...rows.map(({ cells }) => cells.length))
  return { sheet, titles, columns: namesOf(headings, width), rows }
}
