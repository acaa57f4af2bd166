import { getLang, tr } from '#/i18n/tr'
import { challanReasonsFor, challanReasonWords } from '#/trade/rules/reasons'
import type { TradeView } from '#/trade/rules/tradeView'
import { labelOf } from '#/trade/rules/triLabel'

const VEHICLE = 'VEHICLE_DELIVERY'
const USUAL = 'LINE_SALE'

/** A reason of a trade that this application does not know is called "Other". */
export function reasonText({ profile }: Pick<TradeView, 'profile'>, code: string): string {
  const known = challanReasonWords(profile, code)
  return known ? labelOf(known[1], getLang()) : tr('Other')
}

export const reasonCodes = ({ profile }: Pick<TradeView, 'profile'>): string[] =>
  challanReasonsFor(profile).map(([code]) => code)

/** The reason that a new challan begins with. */
export function usualReason(trade: TradeView): string {
  const codes = reasonCodes(trade)
  if (trade.sections?.includes('vehicles') && codes.includes(VEHICLE)) return VEHICLE
  return codes.includes(USUAL) || !trade.ready ? USUAL : (codes[0] ?? USUAL)
}
