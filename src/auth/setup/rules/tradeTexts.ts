import type { Lang } from '../../../i18n/tr'
import { isTradeKey } from '../../../trade/rules/tradeKeys'
import { TRADE_SETUP, type TradeSetup, type Words3 } from './tradeSetup'

type Trade = string | null | undefined

const PLACES: Readonly<Record<Lang, 0 | 1 | 2>> = { en: 0, hi: 1, gu: 2 }

export const pickW3 = (words: Words3, lang: Lang): string => words[PLACES[lang]] || words[0]

const setupOf = (trade: Trade): TradeSetup =>
  TRADE_SETUP[trade && isTradeKey(trade) ? trade : 'other']

export const sayFor = (trade: Trade, lang: Lang): string => pickW3(setupOf(trade).say, lang)

export const sayDoFor = (trade: Trade, lang: Lang): string => pickW3(setupOf(trade).sayDo, lang)

export function partyFor(trade: Trade, lang: Lang): string | undefined {
  const { party } = setupOf(trade)
  return party && pickW3(party, lang)
}
