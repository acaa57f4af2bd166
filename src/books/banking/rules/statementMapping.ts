import { trk } from '#/i18n/tr'
import type { StatementMapping, StatementPreview } from '../client'

/** The largest file that is sent. */
export const STATEMENT_MAX_BYTES = 5 * 1024 * 1024

/** Why a row of a file is not taken. */
export const ROW_FAULTS = {
  date: trk('The date cannot be read.'),
  amount: trk('The amount cannot be read.'),
} as const

/** What the server has guessed or kept; else the user chooses. */
export const startingMapping = ({
  mapping,
  headerRow,
}: Pick<StatementPreview, 'mapping' | 'headerRow'>): StatementMapping =>
  mapping
    ? { headerRow, date: -1, narration: -1, ...mapping }
    : {
        headerRow,
        date: -1,
        narration: -1,
        dateFormat: 'DMY',
      }

const isPicked = (column: number | null | undefined): boolean =>
  column !== null && column !== undefined

/** The first thing that is still to be picked. */
export function mappingProblem(mapping: StatementMapping): 'date' | 'narration' | 'money' | null {
  if (mapping.date < 0) return 'date'
  if (mapping.narration < 0) return 'narration'
  return [mapping.debit, mapping.credit, mapping.amount].some(isPicked) ? null : 'money'
}

/** Money stands in one column or in two: what was picked for the other way goes. */
export const withAmountMode = (mapping: StatementMapping, isOneColumn: boolean): StatementMapping =>
  isOneColumn ? { ...mapping, debit: null, credit: null } : { ...mapping, amount: null, drCr: null }
