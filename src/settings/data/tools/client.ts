import { api } from '#/net/client'
import { formFile } from '#/net/formFile'
import { type Keyed, newPress } from '#/net/requestHeaders'
import { said } from '#/net/said'
import type { PickedFile } from '#/platform/pickFile.types'
import type { ComingIn } from './rules/comingIn'
import type { BinEntity } from './rules/entityLabel'
import type { ImportEntity } from './rules/importFields'
import type { LeftOutRow, RowProblem } from './rules/leftOut'
import { answersOf, type RateAnswers, type RateReview } from './rules/rateReview'

/** Which field a column feeds; a column that feeds none is absent. */
export type ImportMapping = Readonly<Record<string, string>>

/** A file as the server has read it. */
export interface ImportPreview {
  id: string
  entity: ImportEntity
  sourceName: string
  rowCount: number
  /** Which sheet of the file it is, and those that are not read. */
  sheet?: { name: string; others: readonly string[] }
  columns: readonly string[]
  sampleRows: readonly Readonly<Record<string, string>>[]
  suggestedMapping: ImportMapping
  /** In the order in which a tap steps through them. */
  mappableFields: readonly string[]
  requiredFields: readonly string[]
}

export interface ImportCheck {
  validRows: number
  totalRows: number
  invalidRows: number
  errors: readonly RowProblem[]
  leftOut?: readonly LeftOutRow[]
  rateReview: RateReview | null
  comingIn?: ComingIn
  /** Whether prices of which the file says nothing have GST in them; null where there are none. */
  hasTaxInPrices?: boolean | null
  /** How many rows have no HSN code of their own. */
  needHsn?: number
  /** Every row is good. */
  committable: boolean
}

export interface ImportResult {
  createdCount: number
  openingStockCount?: number
  skippedCount: number
  errors: readonly RowProblem[]
  rateReview: RateReview | null
}

export interface ImportRecord {
  id: string
  status: string
  committedAt: string | null
  undoneAt: string | null
  sourceName: string
  rowCount: number
}

export interface Finding {
  check: string
  description: string
  count: number
  severity: string
}

export interface BinEntry {
  /** Another one than a `BinEntity` when the server is newer. */
  entity: BinEntity | (string & {})
  id: string
  label: string
  deletedAt: string
  /** Who has the phone number or GSTIN of this customer by now. */
  listedAlready?: string | null
}

const XLSX = 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet'
const CSV = 'text/csv'

/** A spreadsheet is a ZIP file, whatever its name says. */
const isZip = (bytes: Uint8Array): boolean => bytes[0] === 0x50 && bytes[1] === 0x4b

export async function startImport(
  entity: ImportEntity,
  { name, bytes }: PickedFile,
): Promise<ImportPreview> {
  const [type, usual] = isZip(bytes) ? [XLSX, 'import.xlsx'] : [CSV, 'import.csv']
  const form = new FormData()
  form.append('entity', entity)
  form.append('file', ...formFile(bytes, name || usual, type))
  const { id } = await api.askForm<{ id: string }>('/data/imports', form)
  return api.get(`${pathOf(id)}/preview`)
}

const pathOf = (id: string): string => `/data/imports/${encodeURIComponent(id)}`

/** The reasons in the user's language, on the screen and in the lists that are saved from it. */
const inWords = <Answer extends Pick<ImportCheck, 'errors' | 'rateReview'>>(
  answer: Answer,
): Answer => {
  const { errors, rateReview: review } = answer
  const told = (changes: RateReview['corrected']) =>
    changes.map((change) => ({ ...change, reason: said(change.reason) }))
  return {
    ...answer,
    errors: errors.map(({ row, error }) => ({ row, error: said(error) })),
    rateReview: review && {
      ...review,
      corrected: told(review.corrected),
      unchecked: told(review.unchecked),
    },
  }
}

export const setImportMapping = async (
  id: string,
  mapping: ImportMapping,
  {
    hasTaxInPrices,
    defaultHsn,
    rateAnswers,
  }: { hasTaxInPrices?: boolean | undefined; defaultHsn: string; rateAnswers: RateAnswers },
): Promise<ImportCheck> =>
  inWords(
    await api.put<ImportCheck>(`${pathOf(id)}/mapping`, {
      mapping,
      hasTaxInPrices,
      ...(defaultHsn && { defaultHsn }),
      rateAnswers: answersOf(rateAnswers),
    }),
  )

export async function commitImport(
  id: string,
  { skipInvalid = false, rateAnswers }: { skipInvalid?: boolean; rateAnswers: RateAnswers },
): Promise<ImportResult> {
  const answers = answersOf(rateAnswers)
  return inWords(
    await api.post<ImportResult>(
      `${pathOf(id)}/commit`,
      { ...(skipInvalid && { skipInvalid }), ...(answers && { rateAnswers: answers }) },
      // A file comes in once, whatever its key: pressed again, it tells what came in.
      await newPress(),
    ),
  )
}

export const listImports = (): Promise<{ data: ImportRecord[] }> =>
  api.get('/data/imports?pageSize=10')

export const verifyData = (): Promise<{ findings?: Finding[] | null }> => api.get('/data/verify')

export const recycleBin = (): Promise<{ data: BinEntry[] }> => api.get('/data/recycle-bin')

export const restoreDeleted = (entity: string, id: string, keyed: Keyed): Promise<unknown> =>
  api.post(`/data/recycle-bin/${entity}/${encodeURIComponent(id)}/restore`, {}, keyed)
