import { useMemo } from 'react'
import { usePriceLists } from '#/documents/parts/usePriceLists'
import { useTradeView } from '#/trade/useTradeView'
import { partyPlan, type PartyTrade, partyTradeProblem } from './rules/partyPlan'

export type PartyTradeState = ReturnType<typeof usePartyTrade>

/** What the shop's trade asks of a party of this type, and whether what was typed will do. */
export function usePartyTrade(type: string, { tradeFields }: PartyTrade) {
  const tv = useTradeView()
  const { profile, fieldOn, ready } = tv
  const hasLists = usePriceLists()?.some(({ isActive }) => isActive) ?? false
  const plan = useMemo(
    () => partyPlan(profile, fieldOn, type, hasLists),
    [profile, fieldOn, type, hasLists],
  )
  const problem = ready ? partyTradeProblem(profile, plan, tradeFields) : null
  return { tv, plan, problem }
}
