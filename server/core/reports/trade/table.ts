import type { TradeReport } from '#/books/reports/client'
import { TRADE_COLUMNS, type TradeColumn } from '#/books/reports/rules/tradeColumns'
import type { Shop } from '#server/frame/shop'
import type { Days } from '../../books/voucher'
import { signedQuantity } from '../../stock/stock'

/** What somebody chose on the screen of a report. */
export interface Asked {
  days: Days
  day: string
  /** In capitals, as numbers of pieces are kept. */
  search: string
  view: 'sales' | 'stock' | 'out'
}

export type Row = Partial<Record<TradeColumn, string | number | null>>

export type Table = Omit<TradeReport, 'title'>

export type Report = (shop: Shop, asked: Asked) => Table

type Value = Row[TradeColumn]

/** A part of something in words, "36.00%"; nothing where there is no whole. */
export const percent = (part: Value, whole: Value): string | null =>
  Number(whole ?? 0) > 0 ? `${((100 * Number(part ?? 0)) / Number(whole)).toFixed(2)}%` : null

const QUANTITIES = (Object.keys(TRADE_COLUMNS) as TradeColumn[]).filter(
  (column) => TRADE_COLUMNS[column].kind === 'qty',
)

interface TableOf {
  columns: readonly TradeColumn[]
  rows: readonly Row[]
  /** The columns that are added up. */
  sums?: readonly TradeColumn[]
}

const sumOf = (rows: readonly Row[], column: TradeColumn): number =>
  rows.reduce((sum, row) => sum + Number(row[column] ?? 0), 0)

export const table = ({ columns, rows, sums = [] }: TableOf): Table => ({
  columns: columns.map((key) => ({ key, ...TRADE_COLUMNS[key] })),
  rows,
  ...(sums.length > 0 && {
    totals: Object.fromEntries(sums.map((column) => [column, sumOf(rows, column)])),
  }),
})

/** Quantities are added up in thousandths, and told as people write them. */
export const inQuantities = (rows: readonly Row[]): Row[] =>
  rows.map((row) => {
    const told: Row = { ...row }
    for (const column of QUANTITIES) {
      const millis = row[column]
      if (typeof millis === 'number') told[column] = signedQuantity(millis)
    }
    return told
  })

/** Adds up the rows that have the same names. */
export class Groups {
  readonly #rows = new Map<string, Row>()
  readonly #names: readonly TradeColumn[]

  /** @param names the columns that tell one group from another */
  constructor(...names: readonly TradeColumn[]) {
    this.#names = names
  }

  add(row: Row): void {
    const key = JSON.stringify(this.#names.map((name) => row[name]))
    const sums: Row = { ...this.#rows.get(key) }
    for (const [column, value] of Object.entries(row) as [TradeColumn, Row[TradeColumn]][]) {
      const before = sums[column]
      sums[column] = typeof value === 'number' ? value + Number(before ?? 0) : value
    }
    this.#rows.set(key, sums)
  }

  /** Those with the most of something first. */
  rows(most: TradeColumn): Row[] {
    return [...this.#rows.values()].toSorted((a, b) => Number(b[most] ?? 0) - Number(a[most] ?? 0))
  }
}
