/*
 * Offers two ways to set one quantity: typing it, or typing rupees from which it is worked out.
 * The quantity text belongs to the parent and reaches it through onType from both fields, while
 * the rupee text is the sheet's own state. The quantity is what gets added in either case, and
 * Sold turns it back into money to show what it costs.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { formatPaise, millisToQtyString, qtyToMillis } from '#/billing/units'
import { trf, tr } from '#/i18n/tr'
import type { Product } from '#/store/records/Product'
import { useTradeView } from '#/trade/useTradeView'
import { Btn } from '#/ui/compact/Btn'
import { TextField } from '#/ui/signin/TextField'
import { Sheet } from '#/ui/surfaces/Sheet'
import { fonts, useTheme } from '#/ui/theme/theme'
import { typedQty } from '#/sell/till/rules/cart'
import { Words } from '#/sell/till/parts/Words'
import { amountToPaise, looseQtyOk, qtyMillisForAmount } from '../rules/looseGoods'

interface AmountSheetProps {
  item: Product
  qty: string
  /** What so much of it costs the customer; null while it has no price. */
  costOf: (qtyMillis: number) => number | null
  onType: (qty: string) => void
  onAdd: () => void
  onClose: () => void
}

/** Asks how much of something that is weighed or poured. */
export function AmountSheet({ item, qty, costOf, onType, onAdd, onClose }: AmountSheetProps) {
  const t = useTheme()
  const words = trf('How much ({0})?', item.unit)
  const isOk = looseQtyOk(qty)
  // The keyboard's submit key does not go through the Add button, so the button's disabled state
  // cannot stop it and the check is made here as well.
  const enter = () => {
    if (isOk) onAdd()
  }
  const { prefOn } = useTradeView()
  // Kept as it was typed: worked out from the quantity it could come back a few paise off and
  // change while somebody types.
  const [rupees, setRupees] = useState('')
  /** "Farsan for a hundred rupees": the quantity follows from the money. */
  const typeRupees = (text: string) => {
    setRupees(text)
    const paise = amountToPaise(text)
    // No amount, or 0, skips the search. At 40 paise a milli, 100 rupees are 10000 paise and come
    // to 250 millis.
    const millis = paise && qtyMillisForAmount(paise, costOf)
    // An amount that buys nothing empties the quantity, or the one from the text before would stay
    // ready to be added.
    onType(millis ? millisToQtyString(millis) : '')
  }
  return (
    <Sheet visible title={item.name} onClose={onClose}>
      <Text style={[styles.words, { color: t.textSecondary }]}>{words}</Text>
      <TextField
        t={t}
        autoFocus
        keyboardType="decimal-pad"
        aria-label={words}
        value={qty}
        onChangeText={(text) => {
          // The old amount no longer belongs to a quantity typed by hand; clearing it also hides
          // the Sold line.
          setRupees('')
          onType(typedQty(text))
        }}
        onSubmitEditing={enter}
        style={styles.field}
      />
      {prefOn('bill.byAmount') && (
        <>
          <Text style={[styles.words, { color: t.textSecondary }]}>{tr('Sell by amount')}</Text>
          <TextField
            t={t}
            keyboardType="decimal-pad"
            aria-label={trf('Rupee amount of {0} to sell', item.name)}
            placeholder="50"
            name=""
            value={rupees}
            onChangeText={typeRupees}
            onSubmitEditing={enter}
            style={styles.field}
          />
          {rupees !== '' && (
            <View style={styles.sold}>
              <Sold unit={item.unit} qty={qty} costOf={costOf} />
            </View>
          )}
        </>
      )}
      <View style={styles.foot}>
        <Btn kind="ghost" label={tr('Cancel')} onPress={onClose} style={styles.button} />
        <Btn
          label={tr('Add')}
          onPress={onAdd}
          disabled={!isOk}
          style={[styles.button, styles.main]}
        />
      </View>
    </Sheet>
  )
}

/** The nearest to what was asked for: the money may be a few paise off. */
function Sold({ unit, qty, costOf }: Pick<AmountSheetProps, 'qty' | 'costOf'> & { unit: string }) {
  const millis = qtyToMillis(qty)
  // A quantity of 0, a missing price and a cost of 0 are all falsy, so each ends in the danger
  // words.
  const paise = millis && costOf(millis)
  return paise ? (
    <Words>{trf('{0} {1} for {2}', qty, unit, formatPaise(paise))}</Words>
  ) : (
    <Words tone="danger">{tr('Set the price first, or the amount is too small')}</Words>
  )
}

const styles = StyleSheet.create({
  words: { fontFamily: fonts.medium, fontSize: 15, marginBottom: 8 },
  field: { fontSize: 26, minHeight: 56 },
  sold: { marginBottom: 14 },
  foot: { flexDirection: 'row', gap: 10 },
  button: { minHeight: 54, minWidth: 96 },
  main: { flex: 1 },
})
