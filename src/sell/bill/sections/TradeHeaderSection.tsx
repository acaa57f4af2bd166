/*
 * Draws the chips for what the shop's trade asks of a whole bill. The trade and the header values
 * make a plan, and the plan decides whether vehicle numbers are gathered and whether anything is
 * drawn. Edits in the chips go back through write, while the two customer hooks are given
 * changeHeader. Until the trade is ready a skeleton stands in the place of the chips.
 */
import { useMemo } from 'react'
import { StyleSheet, View } from 'react-native'
import { decodeOptions } from '#/billing/billOptions'
import { formatPaise } from '#/billing/units'
import { trf } from '#/i18n/tr'
import { TradeSkeleton } from '#/trade/parts/TradeSkeleton'
import type { TradeValues } from '#/trade/rules/tradeField'
import { TradeHeaderChips } from '../addons/header/TradeHeaderChips'
import { useAgentFromCustomer } from '../addons/header/useAgentFromCustomer'
import { useBillHeader } from '../addons/header/useBillHeader'
import { useRxFromCustomer } from '../addons/header/useRxFromCustomer'
import { withOldGold } from '../estimate/oldGold'
import { billTradePlan, hasHeaderChips } from '../rules/billTradePlan'
import { vehicleSuggestions } from '../rules/vehicleWords'
import type { SectionProps } from './SectionProps'

/** The vehicles that the customer came with, the last one first. */
function useRegNos({ draft, shop }: SectionProps, isOn: boolean): readonly string[] {
  const { customer } = draft
  const bills = shop.debts?.bills
  return useMemo(() => {
    if (!isOn || !customer) return []
    // sort works in place, so a copy is sorted and the shop's own list of bills keeps its order.
    // Dates 100, 300, 200 come out as 300, 200, 100.
    const earlier = [...(bills ?? [])]
      .sort((a, b) => b.invoiceDate - a.invoiceDate)
      .map(({ billOptions }) => decodeOptions(billOptions).tradeFields as TradeValues | undefined)
    return vehicleSuggestions(customer.tradeFields, earlier)
  }, [isOn, customer, bills])
}

/** What the shop's trade asks about the bill as a whole. */
export function TradeHeaderSection(section: SectionProps) {
  const { draft, shop, change } = section
  const { trade } = shop
  const { customer } = draft
  const { header, write, changeHeader } = useBillHeader(draft, change)
  const plan = useMemo(() => billTradePlan(trade, header), [trade, header])
  const regNos = useRegNos(section, plan.vehicle.length > 0)
  // The last argument tells both hooks whether the draft holds a bill already.
  useRxFromCustomer(plan, customer?.id, changeHeader, draft.bill !== null)
  useAgentFromCustomer(plan, customer?.id, changeHeader, draft.bill !== null)

  // The early returns stay below the hooks: React needs the same hooks in the same order on each
  // render.
  if (!trade.ready) return <TradeSkeleton rows={1} />
  if (!hasHeaderChips(plan)) return null
  const oldGoldPaise = withOldGold(draft, shop.rateBoard)?.['oldValuePaise']
  return (
    <View style={styles.chips}>
      <TradeHeaderChips
        plan={plan}
        value={header}
        onChange={write}
        regNos={regNos}
        oldGoldText={
          typeof oldGoldPaise === 'number' ? trf('About {0}', formatPaise(oldGoldPaise)) : undefined
        }
        customer={customer && { id: customer.id, name: customer.name }}
      />
    </View>
  )
}

const styles = StyleSheet.create({ chips: { marginTop: 14 } })
