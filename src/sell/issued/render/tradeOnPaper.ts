import { dayDigits } from '#/billing/dayDigits'
import { indiaDay } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import { jewelLineEstimate, type RateBoard } from '#/trade/rules/jewels/jewelLine'
import { type OwnBox, printedBoxes } from '#/masters/items/catalogue/rules/printedBoxes'
import { cleanTradeFields } from '#/trade/rules/cleanTradeFields'
import type { TradeProfile } from '#/trade/rules/tradeProfile'
import { formatExpiry } from '#/sell/bill/rules/batchExpiry'
import { jewelBlock } from '#/sell/bill/rules/jewelBlock'
import { billPairs, lineNotes, oldGoldNote } from '#/sell/bill/rules/printedTrade'
import { headTexts } from '../rules/headTexts'
import type { LabelledText } from '../types'

/** What a trade wants on its bills beside the figures. */

interface TradeLine {
  tradeFields: Readonly<Record<string, unknown>>
  /** Decimal text. */
  quantity: string
  unit: string | null
  ratePaise: number
  batchNo: string | null | undefined
  batchExpiry: number | null
  serials: readonly unknown[] | null
}

/** By when the customer pays, unless that is at once. */
export function duePairs(
  { invoiceDate, dueDate }: { invoiceDate: number; dueDate: number | null },
  isPaid: boolean,
): LabelledText[] {
  if (isPaid || dueDate === null || indiaDay(dueDate) <= indiaDay(invoiceDate)) return []
  return [['Due date', dayDigits(indiaDay(dueDate))]]
}

const dayMonthYear = (day: string): string => dayDigits(day.slice(0, 10))

function batchNote({ batchNo, batchExpiry }: TradeLine): string[] {
  if (!batchNo) return []
  const expiry = formatExpiry(batchExpiry)
  return [expiry ? `Batch ${batchNo} · Exp ${expiry}` : `Batch ${batchNo}`]
}

/**
 * How the price of an ornament came about, for a line that does not say. Rates that give another
 * price are not those at which it was sold.
 */
function pricedAgain({ tradeFields, unit, ratePaise }: TradeLine, board: RateBoard | null) {
  const estimate = board && jewelLineEstimate(null, tradeFields, unit, board)
  return estimate?.ok && estimate.price.unitPricePaise === ratePaise ? estimate.price : {}
}

/** `board` holds a jeweller's rates. */
export function notesUnderLine(
  profile: TradeProfile,
  line: TradeLine,
  board: RateBoard | null,
): string[] {
  const { quantity, unit, ratePaise } = line
  const tradeFields = { ...pricedAgain(line, board), ...line.tradeFields }
  const values = cleanTradeFields('line', tradeFields)
  const tile = { quantity, unit, ratePaise, money: formatPaise }
  // The ornament's weights are in both.
  return [
    ...new Set([
      ...jewelBlock(tradeFields, formatPaise),
      ...lineNotes({ profile }, values, dayMonthYear, 'invoice', tile),
      ...batchNote(line),
      // By these the maker knows a piece that comes back under its warranty.
      ...(line.serials?.length ? [`Serial no. ${line.serials.join(', ')}`] : []),
    ]),
  ]
}

/** The shop's own boxes of an item, under its line. */
export const boxNotes = (boxes: readonly OwnBox[], values: unknown): string[] =>
  printedBoxes(boxes, 'ITEM', values).map((pair) => pair.join(': '))

/** What a bill says at its head. `header` holds its settings and its note, the trade fields among them. */
export function pairsOfBill(
  profile: TradeProfile,
  header: object,
  nameOf: (partyId: string) => string,
): LabelledText[] {
  const values = cleanTradeFields('header', 'tradeFields' in header ? header.tradeFields : null)
  const oldGold = oldGoldNote(values)
  const ofTrade = [
    ...billPairs({ profile }, values, { ...header }, dayMonthYear, nameOf),
    ...(oldGold ? [oldGold] : []),
  ]
  return [...ofTrade.map(({ label, value }) => [label, value] as const), ...headTexts(header)]
}
