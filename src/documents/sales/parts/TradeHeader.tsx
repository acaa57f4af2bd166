/*
 * Shows the chips for a document's trade fields, as planned by billTradePlan from the trade, the
 * values and the kind of document. The caller owns the values; the chips and the two customer
 * hooks all report through the same onChange. While the trade is not ready a skeleton stands here,
 * and a plan without header chips draws nothing.
 */
import { useMemo } from 'react'
import { StyleSheet, View } from 'react-native'
import { TradeHeaderChips } from '#/sell/bill/addons/header/TradeHeaderChips'
import { useAgentFromCustomer } from '#/sell/bill/addons/header/useAgentFromCustomer'
import { useRxFromCustomer } from '#/sell/bill/addons/header/useRxFromCustomer'
import { findLocalCustomer } from '#/sell/bill/localFinders'
import { billTradePlan, hasHeaderChips } from '#/sell/bill/rules/billTradePlan'
import { vehicleSuggestions } from '#/sell/bill/rules/vehicleWords'
import { TradeSkeleton } from '#/trade/parts/TradeSkeleton'
import type { DocKind } from '#/trade/rules/tradeProfile'
import type { FieldValues } from '#/trade/rules/withField'
import { useTradeView } from '#/trade/useTradeView'
import type { PartyPick } from '#/documents/parts/partyPick'
import { useLoad } from '#/ui/page/useLoad'

interface TradeHeaderProps {
  doc: DocKind
  party: PartyPick | null
  value: FieldValues
  /**
   * Takes a function of the current values. The chips pass one that ignores them and puts their
   * whole new set in place.
   */
  onChange: (change: (now: FieldValues) => FieldValues) => void
  /** A saved document keeps the prescription and the agent that it has. */
  isSaved: boolean
}

/** What the shop's trade asks about a document as a whole. */
export function TradeHeader({ doc, party, value, onChange, isSaved }: TradeHeaderProps) {
  const trade = useTradeView()
  const plan = useMemo(() => billTradePlan(trade, value, doc), [trade, value, doc])
  const id = party?.serverId ?? null
  // The customer is looked up only for the registration numbers to suggest, so a plan without a
  // vehicle, or a party without a server id, loads nothing.
  const { data: customer } = useLoad(
    id && plan.vehicle.length > 0 ? () => findLocalCustomer(id) : null,
    [id, plan.vehicle.length > 0],
  )
  useRxFromCustomer(plan, id, onChange, isSaved)
  useAgentFromCustomer(plan, id, onChange, isSaved)
  // The returns stand below all the hooks, which must run in the same order on each render, even
  // when nothing is drawn.
  if (!trade.ready) return <TradeSkeleton rows={1} />
  if (!hasHeaderChips(plan)) return null
  return (
    <View style={styles.chips}>
      <TradeHeaderChips
        plan={plan}
        value={value}
        onChange={(next) => onChange(() => next)}
        regNos={vehicleSuggestions(customer?.tradeFields, [])}
        customer={party && { id: party.serverId, name: party.name }}
      />
    </View>
  )
}

const styles = StyleSheet.create({ chips: { marginTop: 4, marginBottom: 10 } })
