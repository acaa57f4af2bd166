/*
 * Lays the quantity and price boxes of a line side by side. Both hold the text as typed and send
 * it to the row unchecked; whether it can be used is told only by the colour of the box.
 */
import { StyleSheet, View } from 'react-native'
import { paiseToInput, qtyToMillis } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import { nameOf, unitOf } from '../draft/billRow'
import type { LineProps } from './LineProps'
import { NumberBox } from './NumberBox'

export function QtyPrice({ row, view, change }: LineProps) {
  const { rowId, qty, price } = row
  // pricePaise is what the line sells at now, and null turns the price box red. The hint shows it
  // only when a price list set it, else the catalogue's price.
  const { pricePaise, cataloguePaise, isListed, jewel } = view
  const name = nameOf(row)
  return (
    <View style={styles.row}>
      <GuideAnchor id="newInvoice.qty" style={styles.qty}>
        <NumberBox
          label={trf('Quantity of {0}', name)}
          value={qty}
          onChange={(text) => change({ do: 'row', rowId, values: { qty: text } })}
          after={unitOf(row)}
          state={qtyToMillis(qty) === null ? 'danger' : 'plain'}
        />
      </GuideAnchor>
      <GuideAnchor id="newInvoice.price" style={styles.price}>
        <NumberBox
          label={trf('Price for {0}', name)}
          before="₹"
          // The rate board prices an ornament, whatever was typed.
          value={jewel ? '' : price}
          editable={jewel === null}
          onChange={(text) => change({ do: 'row', rowId, values: { price: text } })}
          placeholder={placeholderOf(isListed ? pricePaise : cataloguePaise)}
          state={pricePaise === null ? 'danger' : price && !jewel ? 'accent' : 'plain'}
        />
      </GuideAnchor>
    </View>
  )
}

/**
 * Only null asks for a price to be typed; 0 is a price and is shown as one.
 */
const placeholderOf = (paise: number | null): string =>
  paise === null ? tr('Type price') : paiseToInput(paise)

/**
 * In a row 228 wide the gap takes 8 and the other 220 is split 5 to 6: 100 for the quantity, 120
 * for the price.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  qty: { flex: 5 },
  price: { flex: 6 },
})
