/*
 * Turns a trade plan into a wrapping row of chips, one group of fields per chip. The chips share
 * one `value` and one `onChange`, so they all edit the same header and none keeps its own version.
 * The lengths of the plan's lists, and here and there a key in them, decide which special chips,
 * titles and notes appear. Read-only values are gathered into one line of text at the end.
 */
import { StyleSheet, View } from 'react-native'
import { VehicleListCard } from '#/desks/vehicles/parts/VehicleListCard'
import { getLang, tr } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { FieldChip } from '#/trade/parts/FieldChip'
import type { TradeFieldDef, TradeValues } from '#/trade/rules/tradeField'
import { labelOf } from '#/trade/rules/triLabel'
import type { FieldValues } from '#/trade/rules/withField'
import { dotted } from '#/ui/dotted'
import { Words } from '#/ui/Words'
import type { BillTradePlan } from '#/sell/bill/rules/billTradePlan'
import { isGiven } from '#/sell/bill/rules/given'
import { EmiChip } from './EmiChip'
import { Fact } from './Fact'
import { RxChip } from './RxChip'
import { VehicleChip } from './VehicleChip'

interface TradeHeaderChipsProps {
  plan: BillTradePlan
  /** The document's trade values. */
  value: FieldValues
  onChange: (value: TradeValues | null) => void
  /** Vehicle numbers to offer. */
  regNos: readonly string[]
  /** What the old gold taken comes to. */
  oldGoldText?: string | undefined
  /** By either of its ids. */
  customer: { id: string; name: string } | null
}

/**
 * Takes only read-only fields whose value counts as given; the others become null and leave no
 * words. A list is joined with commas: a label 'Table' with ['4', '5'] reads 'Table 4, 5'.
 */
function factsOf(fields: readonly TradeFieldDef[], value: FieldValues): string {
  const facts = fields.map(({ key, label, readOnly }) => {
    const own = value?.[key]
    if (!readOnly || !isGiven(own)) return null
    return `${labelOf(label, getLang())} ${typeof own === 'object' ? own.join(', ') : String(own)}`
  })
  // The caller compares this with '' to decide whether a fact is drawn at all.
  return dotted(facts)
}

/** What the shop's trade asks about a document as a whole, each subject behind a chip of its own. */
export function TradeHeaderChips(chips: TradeHeaderChipsProps) {
  const { plan, value, onChange, regNos, oldGoldText, customer } = chips
  // Spread into the chips so that they work on the same header values; a chip given another
  // `value` would write over what its neighbours had set.
  const boxes = { value, onChange }
  // The titles depend on keys: `mechanic` is judged by its first field alone, so the order in the
  // plan matters there, while `oldImei` may stand anywhere in `exchange`.
  const { vehicle, mechanic, emi, rx, oldGold, exchange, restaurant } = plan
  const { online } = useConnection()
  // The restaurant fields are split by `readOnly`: those that can be edited go to the Order chip,
  // the others come here. A read-only field without a given value therefore shows in neither
  // place.
  const facts = factsOf(restaurant, value)
  // The sum of the old gold needs both its text and the gold fields, so a text left over under
  // another plan is not shown. The note on separate purchases covers old gold and exchange alike,
  // and stands once even if the plan has both.
  return (
    <View style={styles.row}>
      {vehicle.length > 0 && (
        <>
          <VehicleChip {...boxes} fields={vehicle} showMore={plan.vehicleMore} regNos={regNos} />
          <View style={styles.line}>
            <VehicleListCard online={online} />
          </View>
        </>
      )}
      <FieldChip
        {...boxes}
        title={mechanic[0]?.key === 'masonContactId' ? tr('Mason / contractor') : tr('Mechanic')}
        fields={mechanic}
      />
      <FieldChip {...boxes} title={tr('Agent & bales')} fields={plan.agent} />
      <FieldChip {...boxes} title={tr('Delivery & payment terms')} fields={plan.quote} />
      {emi.length > 0 && <EmiChip {...boxes} fields={emi} />}
      <FieldChip
        {...boxes}
        title={
          exchange.some(({ key }) => key === 'oldImei')
            ? tr('Old phone exchange')
            : tr('Old battery & tyre exchange')
        }
        fields={exchange}
      />
      <FieldChip {...boxes} title={tr('Customer KYC')} fields={plan.kyc} />
      {plan.other.map((field) => (
        <FieldChip
          {...boxes}
          key={field.key}
          title={labelOf(field.label, getLang())}
          fields={[field]}
        />
      ))}
      {rx.length > 0 && <RxChip {...boxes} fields={rx} customer={customer} />}
      <FieldChip {...boxes} title={tr('Old gold')} fields={oldGold} />
      {oldGoldText && oldGold.length > 0 ? <Fact>{oldGoldText}</Fact> : null}
      {(oldGold.length > 0 || exchange.length > 0) && (
        <View style={styles.line}>
          <Words tone="quiet">
            {tr(
              'The old item you take is a separate purchase from the customer, not a discount. GST is on the full sale value.',
            )}
          </Words>
        </View>
      )}
      <FieldChip
        {...boxes}
        title={tr('Order')}
        fields={restaurant.filter(({ readOnly }) => !readOnly)}
      />
      {facts !== '' && <Fact>{facts}</Fact>}
    </View>
  )
}

/**
 * Full width forces an item onto a row of its own, as the row wraps.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  line: { width: '100%' },
})
