import type { PictureName } from '#/ui/surfaces/pictures'
import { TRADE_PICTURES } from './data/pictures'
import { useTrade } from './useTrade'

/** What the shop sells: its items, dishes or services. */
export function useTradePicture(): PictureName {
  const trade = useTrade()
  return trade ? TRADE_PICTURES[trade] : 'goods'
}
