import { useMemo } from 'react'
import { useTradeView } from '#/trade/useTradeView'
import { partyPlan, type PartyTrade, partyTradeProblem } from './rules/partyPlan'

/** What the shop's trade asks of a party of this type, and whether what was typed will do. */
export function usePartyTrade(type: string, { tradeFields }: PartyTrade) {
  const tv = useTradeView()
  const { profile, fieldOn, ready } = tv
  const plan = useMemo(() => partyPlan(profile, fieldOn, type), [profile, fieldOn, type])
  const problem = ready ? partyTradeProblem(profile, plan, tradeFields) : null
  return { tv, plan, problem }
}
