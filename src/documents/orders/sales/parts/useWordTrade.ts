/*
 * Picks whose words the order steps use: "optical" for an optician, otherwise the shop's trade.
 */
import { useIsOptician } from '#/sell/bill/addons/optical/useIsOptician'
import { useTrade } from '#/trade/useTrade'
import type { WordTrade } from '../rules/orderWords'

export function useWordTrade(): WordTrade {
  const trade = useTrade()
  return useIsOptician() ? 'optical' : trade
}
