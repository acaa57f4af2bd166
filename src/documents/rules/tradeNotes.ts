import { dayDigits } from '#/billing/dayDigits'
import { formatPaise } from '#/billing/units'
import { getLang } from '#/i18n/tr'
import { jewelBlock } from '#/sell/bill/rules/jewelBlock'
import { lineNotes } from '#/sell/bill/rules/printedTrade'
import type { DocKind } from '#/trade/rules/tradeProfile'
import type { TradeView } from '#/trade/rules/tradeView'
import type { ServerDocLine } from './savedLine'

const dayMonthYear = (day: string): string => dayDigits(day.slice(0, 10))

/** What the shop's trade has to say of a saved line; nothing until the trade is known. */
export function tradeNotes(trade: TradeView, line: ServerDocLine, doc?: DocKind): string[] {
  if (!trade.ready) return []
  const { tradeFields = null, quantity, unit = null, unitPricePaise: ratePaise = null } = line
  const tile = { quantity: String(quantity), unit, ratePaise, money: formatPaise }
  // The ornament's weights are in both.
  return [
    ...new Set([
      ...jewelBlock(tradeFields ?? {}, formatPaise),
      ...lineNotes({ ...trade, lang: getLang() }, tradeFields, dayMonthYear, doc, tile),
    ]),
  ]
}
