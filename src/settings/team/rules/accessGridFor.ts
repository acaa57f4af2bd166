/*
 * Fits the grid to a trade by hiding lines that do not belong there and giving others the trade's
 * own words. The rows name lines by id and the grid itself stays unchanged, so the boxes mean the
 * same in every trade.
 */
import { trk } from '#/i18n/tr'
import type { TradeKey } from '#/trade/rules/tradeKeys'
import { ACCESS_GRID, type AccessSection, boxesOfLine } from './accessGrid'

interface TradeAccessRow {
  readonly hide?: readonly string[]
  /** What a line is called in this trade. */
  readonly words?: Readonly<Record<string, string>>
}

/**
 * Keys and hidden ids are those of lines, not sections: bills renames the line for sales bills,
 * while the section keeps its heading. They are plain strings, so a misspelt id compiles and has
 * no effect.
 */
export const TRADE_ACCESS_ROWS: Readonly<Partial<Record<TradeKey, TradeAccessRow>>> = {
  transport: {
    hide: ['counter', 'stock'],
    words: {
      bills: trk('Lorry receipts, freight bills and quotations'),
      customers: trk('Parties (consignors, consignees) and suppliers'),
      items: trk('Services and freight charges'),
    },
  },
  mandi: {
    hide: ['counter', 'stock'],
    words: {
      bills: trk('Arrivals, auction sales and buyer bills'),
      customers: trk('Farmers, buyers and suppliers'),
      items: trk('Produce and rates'),
      purchases: trk('Pattis, farmer payouts and supplier dues'),
      cost: trk('Commission, margin and profit'),
    },
  },
  contractor: {
    hide: ['counter'],
    words: {
      bills: trk('Projects, measurements, RA bills and quotations'),
      customers: trk('Clients, sub-contractors and suppliers'),
      items: trk('Materials and rates'),
      stock: trk('Materials in and out, issues to site'),
    },
  },
  realty: {
    hide: ['counter'],
    words: {
      bills: trk('Stage bills and estimates'),
      customers: trk('Buyers and suppliers'),
      items: trk('Materials'),
    },
  },
  clinic: {
    hide: ['counter'],
    words: {
      bills: trk('Patient visits, bills and estimates'),
      customers: trk('Patients and suppliers'),
      items: trk('Services, medicines and fees'),
    },
  },
  restaurant: { words: { items: trk('Dishes and prices') } },
  pharmacy: { words: { items: trk('Medicines and selling prices') } },
  automobile: { words: { items: trk('Parts and selling prices') } },
}

/**
 * Accepts any string and looks only at the table's own keys. An unknown or absent trade gets an
 * empty row, which means the full grid in its standard words.
 */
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
  // Sections and lines are copied before they change, because ACCESS_GRID is shared. For transport
  // the counter line is left out, but with pos.read among the current boxes it stays. A section
  // left without lines is dropped.
  return ACCESS_GRID.map((section) => ({
    ...section,
    lines: section.lines
      .filter(
        (line) => !hide.includes(line.id) || boxesOfLine(line).some((b) => current.includes(b)),
      )
      .map((line) => ({ ...line, label: words[line.id] ?? line.label })),
  })).filter(({ lines }) => lines.length > 0)
}
