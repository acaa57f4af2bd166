import { getLang, tr } from '#/i18n/tr'
import { challanReasonsFor, challanReasonWords } from '#/trade/rules/reasons'
import type { TradeView } from '#/trade/rules/tradeView'
import { labelOf } from '#/trade/rules/triLabel'

const VEHICLE = 'VEHICLE_DELIVERY'
const USUAL = 'LINE_SALE'
const OWN_USE = 'OWN_USE'

/** A reason of a trade that this application does not know is called "Other". */
export function reasonText({ profile }: Pick<TradeView, 'profile'>, code: string): string {
  const known = challanReasonWords(profile, code)
  return known ? labelOf(known[1], getLang()) : tr('Other')
}

export const reasonCodes = ({ profile }: Pick<TradeView, 'profile'>): string[] =>
  challanReasonsFor(profile).map(([code]) => code)

/**
 * The reason that a new challan begins with. What goes to a site is used up there: sent for job work, it would be a
 * cost of nothing.
 */
export function usualReason(trade: TradeView, projectId: string): string {
  const codes = reasonCodes(trade)
  if (projectId && codes.includes(OWN_USE)) return OWN_USE
  if (trade.sections?.includes('vehicles') && codes.includes(VEHICLE)) return VEHICLE
  return codes.includes(USUAL) || !trade.ready ? USUAL : (codes[0] ?? USUAL)
}
