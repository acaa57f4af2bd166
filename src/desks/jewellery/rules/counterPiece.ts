import { nameText, searchText } from '#/billing/searchText'
import { tr, trf } from '#/i18n/tr'
import { huidClash, pieceClash } from '#/trade/rules/jewels/huidClash'
import { jewelBoxWords } from '#/trade/rules/jewels/jewelBoxWords'
import {
  boardRowOf,
  type JewelEstimate,
  jewelLineEstimate,
  jewelLineStart,
  type RateBoard,
  soldFields,
} from '#/trade/rules/jewels/jewelLine'
import { capText, makingDiscOver } from '#/trade/rules/jewels/jewelLocks'
import { ornamentProblem } from './ornamentProblem'
import { type OrnamentTag, tagFill } from '#/trade/rules/jewels/ornamentTag'

export type PieceFields = Readonly<Record<string, string>>

/** A line of the bill that the piece would join. */
export interface SoldLine {
  qty: string
  tradeFields?: Readonly<Record<string, unknown>>
}

/** A piece with its price, as the bill takes it. */
export interface PricedPiece {
  unitPricePaise: number
  tradeFields: Record<string, string | number>
  detail: string
  /** The day's rate, where a lower one is held for the customer. */
  dayRatePaise?: number
}

/** The ornament's own values under those typed for this piece. An emptied box stays empty. */
export const pieceFields = (
  item: Readonly<Record<string, unknown>>,
  typed: PieceFields,
): PieceFields => ({ ...jewelLineStart(item), ...typed })

/** What a tag says of its piece; what it does not say is empty, and never the ornament's usual value. */
export const tagFields = (tag: OrnamentTag): PieceFields => ({
  grossWt: '',
  stoneWt: '',
  huid: '',
  ...Object.fromEntries(
    Object.entries(tagFill(null, tag)).map(([key, value]) => [key, String(value)]),
  ),
})

export const isOnBill = (lines: readonly SoldLine[], tagNo: string): boolean =>
  lines.some(({ tradeFields }) => tradeFields?.['tagNo'] === tagNo)

function codeIn(fields: Readonly<Record<string, unknown>> | undefined, key: string): string {
  const code = fields?.[key]
  return typeof code === 'string' ? code : ''
}

const huidOf = (fields: Readonly<Record<string, unknown>> | undefined) => codeIn(fields, 'huid')

const piecesOf = (lines: readonly SoldLine[]) =>
  lines.flatMap(({ tradeFields, qty }, key) =>
    tradeFields
      ? [{ key, huid: huidOf(tradeFields), tagNo: codeIn(tradeFields, 'tagNo'), qty }]
      : [],
  )

/** A piece that is on the bill already can be counted up there, or come back with a held bill. */
export function onePieceTwice(lines: readonly SoldLine[]): 'HUID' | 'TAG' | null {
  const [clash] = pieceClash(piecesOf(lines)).values()
  return clash ? (clash === 'tag' ? 'TAG' : 'HUID') : null
}

const THIS_PIECE = -1

/** Other lines may share a HUID among them: that keeps no other piece off the bill. */
const hasClash = (fields: PieceFields, lines: readonly SoldLine[]): boolean =>
  huidClash([{ key: THIS_PIECE, huid: huidOf(fields), qty: '1' }, ...piecesOf(lines)]).has(
    THIS_PIECE,
  )

interface PieceFacts {
  fields: PieceFields
  estimate: JewelEstimate | null
  /** Undefined while the phone is still looking for the rates, null without any. */
  board: object | null | undefined
  lines: readonly SoldLine[]
  isStaff: boolean
  /** The most off the making charge that staff may give. */
  capBps: number | null
}

/** Why a piece cannot go on the bill; null when it can. */
export function pieceProblem(piece: PieceFacts): string | null {
  const { fields, estimate, board, lines, isStaff, capBps } = piece
  if (board === undefined) return tr('Reading the rate board…')
  if (board === null) {
    return tr('Rate board not read yet — connect once to price this ornament.')
  }
  if (!estimate) return tr('This item is not an ornament.')
  if (estimate.ok) {
    const fault = ornamentProblem(fields)
    if (fault) return fault.text
    if (capBps !== null && makingDiscOver(capBps, fields['makingDisc'], isStaff)) {
      return trf('You may give at most {0}% off the making charge.', capText(capBps))
    }
    return hasClash(fields, lines)
      ? tr('One HUID is one piece: it can be on only one line, with quantity 1.')
      : null
  }
  switch (estimate.why) {
    case 'noRate':
      return trf(
        'No {0} {1} rate on the board. Set today’s rate on the Rate board first.',
        estimate.metal,
        estimate.purity,
      )
    case 'noPurity':
      return tr('This ornament has no purity set.')
    case 'cannotPrice':
      return estimate.bad ? jewelBoxWords(estimate.bad) : tr('This ornament cannot be priced yet.')
  }
}

export function pricedPiece(
  fields: PieceFields,
  estimate: Extract<JewelEstimate, { ok: true }>,
  board: RateBoard | null,
): PricedPiece {
  const { metal, purity, netWt } = fields
  const { price, heldRateId } = estimate
  const day = heldRateId === null ? null : boardRowOf(board, estimate.metal, estimate.purity)
  const filled = Object.fromEntries(Object.entries(fields).filter(([, value]) => value !== ''))
  return {
    unitPricePaise: price.unitPricePaise,
    tradeFields: soldFields(filled, estimate),
    detail: [metal, purity, netWt && trf('{0} g', netWt)].filter(Boolean).join(' '),
    ...(day && { dayRatePaise: day.ratePerGramPaise }),
  }
}

/** What was typed on a line of the long form for its piece, as the counter has it. */
const typedFields = (line: Readonly<Record<string, unknown>>): PieceFields =>
  Object.fromEntries(
    Object.entries(line).flatMap(([key, value]) =>
      typeof value === 'string' || typeof value === 'number' ? [[key, String(value)]] : [],
    ),
  )

/**
 * An ornament that has no price yet, at the day's rate; null where that has no price.
 * @param piece what is known of this one; else it weighs what its item says
 */
export function pieceAtBoard(
  { tradeFields, unit }: { tradeFields: Readonly<Record<string, unknown>>; unit: string },
  board: RateBoard,
  piece: Readonly<Record<string, unknown>> = {},
): PricedPiece | null {
  const fields = pieceFields(tradeFields, typedFields(piece))
  const estimate = jewelLineEstimate(null, fields, unit, board)
  return estimate?.ok ? pricedPiece(fields, estimate, board) : null
}

interface Ornament {
  name: string
  tradeFields: Readonly<Record<string, unknown>>
}

/** The ornament that carries a tag by itself: one that is the only one of its kind need not be in the register. */
export const withTag = <Item extends Ornament>(items: readonly Item[], code: string) =>
  items.find(
    ({ tradeFields }) => codeIn(tradeFields, 'tagNo').toUpperCase() === code.trim().toUpperCase(),
  )

/** Those whose name has the text in it, or that have it as their HUID. */
export function findOrnaments<Item extends Ornament>(items: readonly Item[], text: string): Item[] {
  const sought = text.trim().toLowerCase()
  const inName = searchText(sought)
  return items.filter(
    ({ name, tradeFields }) =>
      nameText(name).includes(inName) || huidOf(tradeFields).toLowerCase() === sought,
  )
}
