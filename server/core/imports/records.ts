import type { SheetRow } from '#/settings/data/bring-in/rules/listIn'
import type { ImportEntity } from '#/settings/data/tools/rules/importFields'
import type { RateReview } from '#/settings/data/tools/rules/rateReview'
import type { Records, Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { businessOf } from '../business/business'
import { profileOf } from '../business/profileOf'
import type { StockMove } from '../stock/stock'
import { mappableFields, requiredFields, suggestedMapping } from './fields'
import type { ImportFile } from './file'
import type { RowProblem } from './planned'

/** Which field a column feeds, by the column's name. */
export type Mapping = Readonly<Record<string, string>>

/** A record that an import made, and the stock that it brought along. */
export interface Made {
  id: string
  /** As its list had it. */
  name?: string
  article?: string | undefined
  updatedAt: string
  opening: StockMove | null
  /** The same of its further batches. */
  batches?: StockMove[]
}

export interface ImportResult {
  createdCount: number
  openingStockCount: number
  skippedCount: number
  errors: RowProblem[]
  rateReview: RateReview | null
}

export interface DataImport {
  entity: ImportEntity
  sourceName: string
  rowCount: number
  columns: string[]
  mapping: Mapping
  /** What the shop says of prices of which the file says nothing. */
  hasTaxInPrices?: boolean | null
  /** Of rows that have no HSN code of their own. */
  defaultHsn?: string
  /** What stands above the list, and what its sheet and its file are called. */
  titles?: string[]
  sheet?: ImportFile['sheet']
  status: 'UPLOADED' | 'COMMITTED'
  committedAt: string | null
  undoneAt: string | null
  result: ImportResult | null
  made: Made[]
  madeCategories?: string[]
  removed: number
}

export const imports = (shop: Shop): Records<DataImport> =>
  shop.records<DataImport>('dataImport', 'Import')

/** What came in from lists, and how they called it, by its id. */
export const madeByLists = (shop: Shop): Map<string, Made> =>
  new Map(
    imports(shop)
      .list({ where: { status: 'COMMITTED' } })
      .flatMap(({ made }) => made.map((one) => [one.id, one])),
  )

/** Apart from the import, which is read often: a file may have 5,000 rows. */
export const rowsOf = (shop: Shop): Records<{ rows: SheetRow[] }> =>
  shop.records<{ rows: SheetRow[] }>('dataImportRows', 'Import')

const DAY = 86_400_000

/** Files that nobody went on with hold a shop's customers for nothing. */
function dropAbandoned(shop: Shop): void {
  for (const { id, createdAt } of imports(shop).list({ where: { status: 'UPLOADED' } })) {
    if (Date.parse(createdAt) > shop.db.now() - DAY) continue
    imports(shop).remove(id)
    rowsOf(shop).remove(id)
  }
}

export function startImport(
  shop: Shop,
  entity: ImportEntity,
  name: string,
  file: ImportFile,
): Saved<DataImport> {
  dropAbandoned(shop)
  const { sheet, titles, columns, rows } = file
  const started = imports(shop).add({
    entity,
    sourceName: name,
    rowCount: rows.length,
    columns,
    mapping: suggestedMapping(file, mappableFields(entity, profileOf(shop))),
    // Only its sheet may say that a list is of suppliers. What a file of several lists is called holds for none of them.
    titles: [...titles, sheet.name, ...(sheet.others.length > 0 ? [] : [name])],
    sheet,
    status: 'UPLOADED',
    committedAt: null,
    undoneAt: null,
    result: null,
    made: [],
    removed: 0,
  })
  rowsOf(shop).add({ rows }, started.id)
  return started
}

const SAMPLES = 3

export function previewOf(shop: Shop, { id, ...started }: Saved<DataImport>) {
  const { entity, sourceName, rowCount, columns, mapping, sheet } = started
  const rows = rowsOf(shop).find(id)?.rows ?? []
  return {
    id,
    entity,
    sourceName,
    rowCount,
    sheet,
    columns,
    suggestedMapping: mapping,
    sampleRows: rows
      .slice(0, SAMPLES)
      .map(({ cells }) => Object.fromEntries(columns.map((name, at) => [name, cells[at] ?? '']))),
    mappableFields: mappableFields(entity, profileOf(shop)),
    requiredFields: requiredFields(entity, businessOf(shop), profileOf(shop)),
  }
}

const MOST_LISTED = 100

/** Those that came in, the newest first: of no others is there anything to tell. */
export const importsDone = (shop: Shop, entities: readonly ImportEntity[], limit: number) =>
  imports(shop)
    .list({ where: { status: 'COMMITTED' }, newestFirst: true, limit: MOST_LISTED })
    .filter(({ entity }) => entities.includes(entity))
    .slice(0, limit)
    .map(({ id, status, committedAt, undoneAt, sourceName, rowCount }) => ({
      id,
      status,
      committedAt,
      undoneAt,
      sourceName,
      rowCount,
    }))
