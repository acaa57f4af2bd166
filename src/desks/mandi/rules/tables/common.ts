import { dayDigits } from '#/billing/dayDigits'
import type { Cell, Column, ReportTable, Translate } from '#/books/reports/rules/reportTable'
import { trf } from '#/i18n/tr'
import type { SaleRegisterRow, WeightTotals } from '#/desks/mandi/types/reports'

/** A table with a name that holds within its report. */
export interface KeyedTable {
  key: string
  table: ReportTable
}

/** The language and the money of whoever reads the tables. */
export interface TableWords {
  w: Translate
  money: (paise: number) => string
}

interface TableColumn<Row> {
  label: string
  cell: (row: Row) => Cell
  /** What stands below it. A table in which no column says so has no totals. */
  total?: Cell
  money?: true
  /** Of several amounts the one that the table is about. */
  main?: boolean
}

type Head = Pick<ReportTable, 'title' | 'subtitle' | 'note'>

export function tableOf<Row>(
  head: Head,
  rows: readonly Row[],
  columns: readonly TableColumn<Row>[],
): ReportTable {
  const hasTotals = columns.some(({ total }) => total !== undefined)
  return {
    ...head,
    columns: columns.map(({ label, money, main }): Column => ({
      label,
      ...(money && { money }),
      ...(main && { main }),
    })),
    rows: rows.map((row) => columns.map(({ cell }) => cell(row))),
    ...(hasTotals && { totals: columns.map(({ total = null }) => total) }),
  }
}

/** For a cell: the table writes it as people do, and a spreadsheet sorts by it. */
export const dayText = (day: string | null | undefined): string => day?.slice(0, 10) ?? ''

/** For a sentence. */
export const dayWords = (day: string): string => dayDigits(dayText(day))

export const withUnit = (quantity: string, unit: string): string => `${quantity} ${unit}`

/** The period that the server has applied. */
export const periodText = ({ from, to }: { from: string; to: string }): string =>
  trf('{0} to {1}', dayWords(from), dayWords(to))

export const weightText = (
  { weightKg, weightQtl }: Pick<WeightTotals, 'weightKg' | 'weightQtl'>,
  tr: Translate,
): string | null =>
  weightKg === null ? null : `${weightQtl} ${tr('quintals')} (${weightKg} ${tr('kg')})`

/** What was counted in units that are no weight is in no total of weights. */
export function otherUnitsNote(
  totals: Pick<WeightTotals, 'otherUnits'> | undefined,
  tr: Translate,
): string | undefined {
  const { otherUnits = [] } = totals ?? {}
  if (otherUnits.length === 0) return undefined
  const all = otherUnits.map(({ quantity, unit }) => withUnit(quantity, unit)).join(', ')
  return `${tr('Counted apart (not a weight)')}: ${all}`
}

/** The rate as it was called, or else by the unit of the lot. */
export function rateText(
  {
    ratePaise,
    rateUnit,
    rateTypedPaise,
  }: Pick<SaleRegisterRow, 'ratePaise' | 'rateUnit' | 'rateTypedPaise'>,
  unit: string,
  { w: tr, money }: TableWords,
): string {
  if (!rateUnit || rateUnit === 'LOT' || !rateTypedPaise) return `${money(ratePaise)} / ${unit}`
  const words = { KG: tr('kg'), KG20: tr('20 kg'), QTL: tr('quintal'), BAG: tr('bag') }
  return `${money(rateTypedPaise)} / ${words[rateUnit] ?? words.BAG}`
}

/** The server calls it "Lot 12". */
export const lotText = (label: string, tr: Translate): string => label.replace(/^Lot\b/, tr('Lot'))

const LOT_STATE_WORDS: Readonly<Record<string, (tr: Translate) => string>> = {
  ARRIVED: (tr) => tr('Waiting to sell'),
  PART_SOLD: (tr) => tr('Part sold'),
  SOLD: (tr) => tr('Sold'),
  SETTLED: (tr) => tr('Settled'),
  CANCELLED: (tr) => tr('Cancelled'),
}

export const lotStateText = (status: string, tr: Translate): string =>
  LOT_STATE_WORDS[status]?.(tr) ?? tr(status)
