/*
 * Puts the lens grid, a warning, the remaining fields and the customer's part into one sheet
 * behind a chip. All of them read the same `value` and report through the same `onChange`, so no
 * copy of the prescription is held here.
 */
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { FieldBox } from '#/trade/parts/FieldBox'
import { SheetChip } from '#/trade/parts/SheetChip'
import type { TradeFieldDef, TradeValues } from '#/trade/rules/tradeField'
import { type FieldValues, filledCount } from '#/trade/rules/withField'
import { Words } from '#/ui/Words'
import { RxCustomer } from '../optical/RxCustomer'
import { rxCellOff } from './rxCellOff'
import { RX_GRID_KEYS, RxGrid } from './RxGrid'

interface RxChipProps {
  fields: readonly TradeFieldDef[]
  value: FieldValues
  onChange: (value: TradeValues | null) => void
  customer: { id: string; name: string } | null
}

/** The prescription that spectacles are made by. */
export function RxChip({ fields, value, onChange, customer }: RxChipProps) {
  // A field is drawn in the grid or in the box below, not in both; a key that `RX_GRID_KEYS` lacks
  // lands in the box.
  const others = fields.filter(({ key }) => !RX_GRID_KEYS.includes(key))
  // The warning blocks nothing, since `onChange` has already passed the value on. Keying
  // `RxCustomer` by the customer's id makes React build it anew for another customer, so no state
  // of the former one stays.
  return (
    <SheetChip title={tr('Prescription')} filled={filledCount(fields, value)}>
      <View style={styles.column}>
        <RxGrid fields={fields} value={value} onChange={onChange} />
        {fields.some((field) => rxCellOff(field, value?.[field.key])) && (
          <Words tone="warning" alert>
            {tr(
              'Check the marked boxes: a power looks like -1.25 and the axis is 1 to 180. You can still save.',
            )}
          </Words>
        )}
        <FieldBox fields={others} value={value} onChange={onChange} />
        {customer && (
          <RxCustomer key={customer.id} customer={customer} value={value} onChange={onChange} />
        )}
      </View>
    </SheetChip>
  )
}

const styles = StyleSheet.create({ column: { gap: 14 } })
