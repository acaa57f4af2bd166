/*
 * Draws the fields for what a supplier's bill adds or takes off below its goods. It keeps no
 * state: each field hands its one change to `change`, and the form comes back through the props.
 * Which fields appear depends on the trade, while TCS is offered regardless.
 */
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { FieldBox } from '#/trade/parts/FieldBox'
import type { TradeFieldDef } from '#/trade/rules/tradeField'
import { Input } from '#/ui/doc/Input'
import type { BillFigures } from '../rules/billFigures'
import type { BillForm } from '../rules/billForm'
import { GstChips } from './GstChips'

interface ChargesPartProps {
  form: BillForm
  change: (changes: Partial<BillForm>) => void
  /**
   * The freight's rate is shown from here and not from the form, though a tap on a chip writes it
   * to the form.
   */
  figures: BillFigures
  knowsTrade: boolean
  isPharmacy: boolean
  gstSlabsBps: readonly number[]
  headerFields: readonly TradeFieldDef[]
}

/** What stands under the goods on the paper. */
export function ChargesPart({
  form,
  change,
  figures,
  knowsTrade,
  isPharmacy,
  gstSlabsBps,
  headerFields,
}: ChargesPartProps) {
  const figure = { keyboardType: 'decimal-pad', style: styles.box } as const
  // The rate for freight appears once something is typed there: "0" brings it up, blanks alone
  // don't. Hiding it clears nothing, so a rate chosen earlier stays in the form.
  return (
    <View style={styles.column}>
      <View style={styles.boxes}>
        {knowsTrade && (
          <Input
            placeholder={tr('Freight ₹')}
            value={form.freight}
            onChangeText={(freight) => change({ freight })}
            {...figure}
          />
        )}
        <Input
          placeholder={tr('TCS ₹')}
          value={form.tcs}
          onChangeText={(tcs) => change({ tcs })}
          {...figure}
        />
        {knowsTrade && (
          <Input
            placeholder={tr('Round-off, such as -0.40')}
            // The pad for decimals has no minus on some phones.
            keyboardType="numbers-and-punctuation"
            value={form.roundOff}
            onChangeText={(roundOff) => change({ roundOff })}
            style={styles.box}
          />
        )}
        {knowsTrade && isPharmacy && (
          <Input
            placeholder={tr('Cash discount %')}
            value={form.cashDiscount}
            onChangeText={(cashDiscount) => change({ cashDiscount })}
            {...figure}
          />
        )}
      </View>
      {knowsTrade && form.freight.trim() !== '' && (
        <GstChips
          slabsBps={gstSlabsBps}
          value={figures.freightBps}
          onChange={(freightBps) => change({ freightBps })}
        />
      )}
      {knowsTrade && headerFields.length > 0 && (
        <FieldBox
          fields={headerFields}
          value={form.tradeFields}
          onChange={(tradeFields) => change({ tradeFields })}
        />
      )}
    </View>
  )
}

/**
 * Boxes start at 140 and grow to fill the row: two need 288 with the gap, three need 436, and what
 * doesn't fit wraps.
 */
const styles = StyleSheet.create({
  column: { gap: 8 },
  boxes: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  box: { flexGrow: 1, flexBasis: 140, minWidth: 0 },
})
