/*
 * Takes a new selling price and shows what it means for the customer before it is saved. The typed
 * text becomes paise, the paise go through the shop's pricing, and the result is held against the
 * MRP. Going over the MRP only warns; saving stays possible. The caller does the saving through
 * onSave and also decides when the sheet goes away after it.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { formatPaise, rupeesToPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { useBooking } from '#/ui/page/useBooking'
import { Sheet } from '#/ui/surfaces/Sheet'
import { fonts, useTheme } from '#/ui/theme/theme'
import { MoneyInput } from '../parts/MoneyInput'
import { Words } from '../parts/Words'
import type { Product } from '#/store/records/Product'
import type { CartPricing } from '../rules/cartTotals'
import { shelfPriceAt } from '../shelf/shelfPrice'

interface PriceSheetInputs {
  item: Product
  /** Null until the phone knows how the shop prices. */
  pricing: CartPricing | null
  /** Answers with a sentence to show, or nothing when the price was taken. */
  onSave: (pricePaise: number) => Promise<string | null>
  onClose: () => void
}

/** Changes what an item sells for. */
export function PriceSheet({ item, pricing, onSave, onClose }: PriceSheetInputs) {
  const t = useTheme()
  // Starts empty, not with the present price, so the save button stays off until an amount is
  // typed.
  const [typed, setTyped] = useState('')
  const { busy, book } = useBooking()
  const [error, setError] = useState('')
  const { name, sellingPricePaise, mrpPaise } = item
  const paise = typed.trim() ? rupeesToPaise(typed) : null
  const now = sellingPricePaise
    ? trf('Price now: {0}', formatPaise(sellingPricePaise))
    : tr('No price')
  // The card named what is on the shelf: GST may come on top of what is typed here.
  const asked = paise ?? sellingPricePaise
  // Before anything is typed this works on the present price. It falls back to the plain amount
  // while the pricing is unknown or gives nothing. Say 10000 is typed, the shelf price comes to
  // 11800 and the MRP is 11000: the sheet shows what the customer pays and warns, though the typed
  // amount is below the MRP.
  const paidPaise =
    (pricing && asked && shelfPriceAt(item, pricing, { unitPricePaise: asked })) || asked
  const mrp = mrpPaise ? trf('MRP {0}', formatPaise(mrpPaise)) : ''

  // The keyboard's submit key comes here too and knows nothing of the disabled button, hence the
  // check. A null answer clears the error.
  const save = async () => {
    if (!paise) return
    await book(async () => setError((await onSave(paise)) ?? ''))
  }
  return (
    <Sheet
      visible
      title={tr('Change price')}
      onClose={() => {
        // A running save keeps the sheet open, so that its error still has a place to appear.
        if (!busy) onClose()
      }}
    >
      <Text style={[styles.name, { color: t.textPrimary }]} numberOfLines={2}>
        {name}
      </Text>
      <Words>{[now, mrp].filter(Boolean).join(' · ')}</Words>
      <View style={styles.field}>
        <MoneyInput
          label={tr('New selling price')}
          large
          autoFocus
          value={typed}
          onChangeText={(text) => {
            // An error belongs to the price that was tried, so it goes with the first change.
            setTyped(text)
            setError('')
          }}
          onSubmitEditing={() => void save()}
        />
      </View>
      {paidPaise !== asked && <Words>{`${tr('Customer pays')}: ${formatPaise(paidPaise)}`}</Words>}
      {paise && mrpPaise && paidPaise > mrpPaise ? (
        <Words tone="danger">{trf('This is more than the MRP {0}.', formatPaise(mrpPaise))}</Words>
      ) : null}
      {error ? <Words tone="danger">{error}</Words> : null}
      <View style={styles.foot}>
        <Btn
          kind="ghost"
          label={tr('Cancel')}
          onPress={onClose}
          disabled={busy}
          style={styles.button}
        />
        <Btn
          label={tr('Save price')}
          onPress={() => void save()}
          busy={busy}
          disabled={!paise}
          style={[styles.button, styles.main]}
        />
      </View>
    </Sheet>
  )
}

const styles = StyleSheet.create({
  name: { fontFamily: fonts.semibold, fontSize: 16, marginBottom: 4 },
  field: { marginVertical: 12 },
  foot: { flexDirection: 'row', gap: 10, marginTop: 12 },
  button: { minHeight: 54, minWidth: 96 },
  main: { flex: 1 },
})
