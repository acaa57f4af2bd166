import { tr } from '#/i18n/tr'

/** A row that cannot come in. 0 stands for a problem of the whole file. */
export interface RowProblem {
  row: number
  error: string
}

export const leftOutTable = (rows: readonly RowProblem[]): string[][] => [
  [tr('Row (the first row under the heading is 1)'), tr('What is wrong')],
  ...rows.map(({ row, error }) => [String(row), error]),
]
