import { tr } from '#/i18n/tr'

/** A row that cannot come in. 0 stands for a problem of the whole file. */
export interface RowProblem {
  row: number
  error: string
}

/** The row itself, as it stands in the file. */
export interface LeftOutRow {
  row: number
  /** Of the item, or of the party. */
  name: string
  cells: readonly string[]
}

export type LeftOut = RowProblem & Partial<LeftOutRow>

export function withRows(
  problems: readonly RowProblem[],
  rows: readonly LeftOutRow[] = [],
): LeftOut[] {
  const byNumber = new Map(rows.map((one) => [one.row, one]))
  return problems.map((problem) => ({ ...byNumber.get(problem.row), ...problem }))
}

/** Whole rows: whoever has mended them brings in this list. */
export const leftOutTable = (
  rows: readonly LeftOut[],
  columns: readonly string[] = [],
): string[][] => [
  [tr('Row (the first row under the heading is 1)'), tr('What is wrong'), ...columns],
  ...rows.map(({ row, error, cells = [] }) => [String(row), error, ...cells]),
]
