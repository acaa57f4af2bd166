/*
 * Lists the sums behind the total, row by row, from the priced bill. The outer component defers
 * that value and the inner memo one draws it, so a new price reaches the rows in a later, less
 * urgent render.
 */
import { memo, useDeferredValue } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { paiseOrDash } from '#/billing/units'
import { useHasGst } from '#/billing/useSeller'
import { tr } from '#/i18n/tr'
import { fonts, soft, useTheme } from '#/ui/theme/theme'
import type { BillViewInputs } from './BillView'

type Priced = Pick<BillViewInputs, 'priced'>

/** What the total is made of, below the last line. It waits until a scanned line is on the screen. */
export function BillSums({ priced }: Priced) {
  return <Sums priced={useDeferredValue(priced)} />
}

/**
 * The deferring needs this memo: in the urgent render the prop is still the old object, and
 * without memo the rows would be drawn again anyway.
 */
const Sums = memo(function Sums({ priced }: Priced) {
  const t = useTheme()
  const hasGst = useHasGst()
  // Takes undefined too, so the subtotal keeps its row while the bill has no price. Round off is
  // compared with zero rather than tested for more, so a negative one shows as well.
  const row = (label: string, paise: number | undefined) => (
    <View style={styles.sum} key={label}>
      <Text style={[styles.sumText, { color: t.textSecondary }]}>{label}</Text>
      <Text style={[styles.sumText, styles.figure, { color: t.textPrimary }]}>
        {paiseOrDash(paise)}
      </Text>
    </View>
  )
  return (
    <View
      style={[styles.sums, { backgroundColor: t.card, borderColor: t.cardBorder }, soft(t, 'edge')]}
    >
      {/* Below the subtotal somebody would take it off once more. */}
      {priced && priced.billDiscountPaise > 0
        ? row(tr('Discount, taken off already'), priced.billDiscountPaise)
        : null}
      {row(tr('Subtotal'), priced?.bill.taxablePaise)}
      {hasGst && row(tr('GST'), priced?.bill.taxPaise)}
      {priced && priced.bill.cessPaise > 0 ? row(tr('Cess'), priced.bill.cessPaise) : null}
      {priced && priced.bill.roundOffPaise !== 0
        ? row(tr('Round off'), priced.bill.roundOffPaise)
        : null}
      {priced && priced.bill.tcsPaise > 0
        ? row(tr('TCS (income tax)'), priced.bill.tcsPaise)
        : null}
    </View>
  )
})

const styles = StyleSheet.create({
  sums: { borderWidth: 1, borderRadius: 14, paddingHorizontal: 14, paddingVertical: 8 },
  sum: { flexDirection: 'row', justifyContent: 'space-between', paddingVertical: 4 },
  sumText: { fontFamily: fonts.medium, fontSize: 14 },
  figure: { fontVariant: ['tabular-nums'] },
})
