/*
 * Offers a box for the tax code of an item that has none, on a bill that carries GST, and saves
 * when the box loses focus. The typed code is stripped of blanks, checked, and turned into a rate
 * by taxOfCode. What comes out goes to the product record if the user holds catalog.write,
 * otherwise to the draft through change. The box cannot be edited while busy is set.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { taxOfCode } from '#/billing/rateOfCode'
import { HSN_RE } from '#/billing/taxCodes'
import { useHasGst } from '#/billing/useSeller'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { updateProduct } from '#/store/writes/items'
import { canDo } from '#/settings/team/rules/canDo'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { Input } from '#/ui/doc/Input'
import { useBooking } from '#/ui/page/useBooking'
import { changeItem } from './changeItem'
import type { LineProps } from './LineProps'

/** An item without a code gets one here, without leaving the bill. */
export function HsnBox({ row, setting, change }: LineProps) {
  const [text, setText] = useState('')
  const { busy, book } = useBooking()
  const hasGst = useHasGst()
  const mayChange = canDo(useMyBoxes(), 'catalog.write')
  const { product } = row
  if (!hasGst || !product || product.hsnCode || product.isLiquor) return null

  async function save(): Promise<void> {
    // Blanks go before the check, so "1701 10 00" is tested as 17011000. Leaving the box empty is
    // no mistake and ends without a message.
    const hsnCode = text.replace(/\s/g, '')
    if (!product || hsnCode === '') return
    if (!HSN_RE.test(hsnCode)) {
      alert(tr('HSN is 4 to 8 digits.'))
      return
    }
    const { online } = setting
    await book(async () => {
      const { rateBps, slabs } = await taxOfCode(hsnCode, online)
      // Only a missing own rate gives way to the rate of the code: an own rate of 0 stays 0.
      const gstRateBps = product.ownGstRateBps ?? rateBps
      if (!mayChange) {
        // This branch writes no product, so the slabs travel with the change for the bill to
        // reckon with.
        const tax = { hsnCode, gstVariant: null, gstRateBps, slabs }
        return change({ do: 'tax', productId: product.id, tax })
      }
      await changeItem(product, () => updateProduct(product, { hsnCode, gstRateBps }), {
        online,
        change,
      })
    })
  }
  return (
    <Input
      value={text}
      onChangeText={setText}
      onBlur={() => void save()}
      name="HSN/SAC"
      placeholder={tr('type HSN')}
      aria-label={tr('HSN/SAC of this item')}
      keyboardType="number-pad"
      // Room for the blanks that a copied code brings along.
      maxLength={10}
      editable={!busy}
      style={styles.box}
    />
  )
}

const styles = StyleSheet.create({ box: { width: 130, minHeight: 40 } })
