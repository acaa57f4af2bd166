import { getLang, tr } from '#/i18n/tr'
import { profileFor } from '#/trade/rules/profileFor'
import { stockOutReasonsFor, stockOutReasonWords } from '#/trade/rules/reasons'
import { labelOf } from '#/trade/rules/triLabel'
import { currentSections } from '#/trade/useSections'
import { currentTrade } from '#/trade/useTrade'
import { STOCK_REASONS, type StockReason } from './rules/stockReason'

const profileNow = () => profileFor(currentTrade(), currentSections())

const isReason = (code: string): code is StockReason => STOCK_REASONS.some((one) => one === code)

/** Why goods may leave this shop other than by a sale. */
export const stockOutChoices = (): StockReason[] =>
  stockOutReasonsFor(profileNow())
    .map(([code]) => code)
    .filter(isReason)

/** A reason in the trade's own words. */
export function reasonLabel(code: string): string {
  const words = stockOutReasonWords(profileNow(), code)
  return words ? labelOf(words, getLang()) : tr('Other')
}
