import { paiseToInput, rupeesToPaise } from '#/billing/units'
import { trk } from '#/i18n/tr'
import type { BoardRow, RateBoard } from '#/trade/rules/jewels/jewelLine'

export const BOARD_METALS = ['GOLD', 'SILVER', 'PLATINUM'] as const
export type BoardMetal = (typeof BOARD_METALS)[number]

/** Those that the board always offers. */
export const BOARD_PURITIES = {
  GOLD: ['24K', '22K', '18K', '14K'],
  SILVER: ['999', '925'],
  PLATINUM: ['950'],
} as const satisfies Record<BoardMetal, readonly string[]>

const METAL_WORDS: Readonly<Record<string, string>> = {
  GOLD: trk('Gold'),
  SILVER: trk('Silver'),
  PLATINUM: trk('Platinum'),
}

/** In English; a metal that the board does not know keeps its code. */
export const metalWord = (metal: string): string => METAL_WORDS[metal] ?? metal

const RATE_KINDS = ['SELL', 'BUY', 'BULLION'] as const
export type RateKind = (typeof RATE_KINDS)[number]

/** One metal of one purity as it is typed, with its rates in rupees a gram. */
export type RateRow = { metal: string; purity: string } & Record<RateKind, string>

export interface RateChange {
  metal: string
  purity: string
  ratePerGramPaise: number
  kind: RateKind
}

export const isStandard = (metal: string, purity: string): boolean =>
  BOARD_METALS.some(
    (one) => one === metal && BOARD_PURITIES[one].some((standard) => standard === purity),
  )

/** What is on the board, and after it the usual purities that have no rate yet. */
export function rowsOfBoard(board: RateBoard | null): RateRow[] {
  const rateIn = (rows: readonly BoardRow[] | undefined, metal: string, purity: string) => {
    const row = rows?.find((one) => one.metal === metal && one.purity === purity)
    return row ? paiseToInput(row.ratePerGramPaise) : ''
  }
  const rowOf = (metal: string, purity: string): RateRow => ({
    metal,
    purity,
    SELL: rateIn(board?.items, metal, purity),
    BUY: rateIn(board?.buyingItems, metal, purity),
    BULLION: rateIn(board?.bullionItems, metal, purity),
  })
  const sold = (board?.items ?? []).map(({ metal, purity }) => rowOf(metal, purity))
  const usual = BOARD_METALS.flatMap((metal) =>
    BOARD_PURITIES[metal].map((purity) => rowOf(metal, purity)),
  )
  const isSold = (row: RateRow) =>
    sold.some(({ metal, purity }) => metal === row.metal && purity === row.purity)
  return [...sold, ...usual.filter((row) => !isSold(row))]
}

/**
 * What was typed, over the board as it stands by now: a partner may have set other rates since this one was
 * opened.
 * @param shown the rows as they were before anybody typed
 */
export function typedOver(
  fresh: RateBoard,
  typed: readonly RateRow[],
  shown: readonly RateRow[],
): RateRow[] {
  const now = rowsOfBoard(fresh)
  return typed.map((row, at) => {
    const before = shown[at]
    const there = now.find((one) => one.metal === row.metal && one.purity === row.purity)
    if (!before || !there) return row
    const rates = RATE_KINDS.map((kind) => [
      kind,
      row[kind] === before[kind] ? there[kind] : row[kind],
    ])
    return { ...row, ...Object.fromEntries(rates) }
  })
}

/** An empty box sets no rate, and zero is none. */
export const isGoodRate = (text: string): boolean => text.trim() === '' || Boolean(rateOf(text))

const rateOf = (text: string): number | null =>
  /^\d/.test(text.trim()) ? rupeesToPaise(text) : null

export const isGoodPurity = (purity: string): boolean => /^[A-Z0-9.]{1,10}$/i.test(purity.trim())

export const isFilled = (row: RateRow): boolean =>
  RATE_KINDS.some((kind) => row[kind].trim() !== '')

/** What is to be saved; null while there is nothing, or something wrong among it. */
export function rateChanges(rows: readonly RateRow[]): RateChange[] | null {
  const filled = rows.filter(isFilled)
  const changes = filled.flatMap((row) =>
    RATE_KINDS.filter((kind) => row[kind].trim() !== '').map((kind) => ({
      metal: row.metal,
      purity: row.purity.trim().toUpperCase(),
      ratePerGramPaise: rateOf(row[kind]) ?? 0,
      kind,
    })),
  )
  const isGood =
    filled.every(({ purity }) => isGoodPurity(purity)) &&
    changes.every(({ ratePerGramPaise }) => ratePerGramPaise > 0)
  return isGood && changes.length > 0 ? changes : null
}
