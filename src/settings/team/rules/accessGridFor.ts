import type { TradeKey } from '../../../trade/rules/tradeKeys'
import { ACCESS_GRID, type AccessSection, boxesOfLine } from './accessGrid'

interface TradeAccessRow {
  readonly hide?: readonly string[]
  /** What a line is called in this trade. */
  readonly words?: Readonly<Record<string, string>>
}

export const TRADE_ACCESS_ROWS: Readonly<Partial<Record<TradeKey, TradeAccessRow>>> = {
  transport: {
    hide: ['counter', 'stock'],
    words: {
      bills: 'Lorry receipts, freight bills and quotations',
      customers: 'Parties (consignors, consignees) and suppliers',
      items: 'Services and freight charges',
    },
  },
  mandi: {
    hide: ['counter', 'stock'],
    words: {
      bills: 'Arrivals, auction sales and buyer bills',
      customers: 'Farmers, buyers and suppliers',
      items: 'Produce and rates',
      purchases: 'Pattis, farmer payouts and supplier dues',
      cost: 'Commission, margin and profit',
    },
  },
  contractor: {
    hide: ['counter'],
    words: {
      bills: 'Projects, measurements, RA bills and quotations',
      customers: 'Clients, sub-contractors and suppliers',
      items: 'Materials and rates',
      stock: 'Materials in and out, issues to site',
    },
  },
  realty: {
    hide: ['counter'],
    words: {
      bills: 'Stage bills and estimates',
      customers: 'Buyers and suppliers',
      items: 'Materials',
    },
  },
  clinic: {
    hide: ['counter'],
    words: {
      bills: 'Patient visits, bills and estimates',
      customers: 'Patients and suppliers',
      items: 'Services, medicines and fees',
    },
  },
  restaurant: { words: { items: 'Dishes and prices' } },
  pharmacy: { words: { items: 'Medicines and selling prices' } },
  automobile: { words: { items: 'Parts and selling prices' } },
}

const rowOf = (trade: string | null | undefined): TradeAccessRow =>
  Object.entries(TRADE_ACCESS_ROWS).find(([key]) => key === trade)?.[1] ?? {}

export const hiddenLines = (trade: string | null | undefined): readonly string[] =>
  rowOf(trade).hide ?? []

/** The grid as a trade sees it. A hidden line shows while one of its boxes is ticked, to untick it. */
export function accessGridFor(
  trade: string | null | undefined,
  current: readonly string[] = [],
): AccessSection[] {
  const { hide = [], words = {} } = rowOf(trade)
  return ACCESS_GRID.map((section) => ({
    ...section,
    lines: section.lines
      .filter(
        (line) => !hide.includes(line.id) || boxesOfLine(line).some((b) => current.includes(b)),
      )
      .map((line) => ({ ...line, label: words[line.id] ?? line.label })),
  })).filter(({ lines }) => lines.length > 0)
}
