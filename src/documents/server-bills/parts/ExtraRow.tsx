/*
 * Shows one billed line with its old quantity and price, and takes what is to be charged on top.
 * The row belongs to the caller: each field shows a value from it and reports its new text through
 * onChange, and nothing typed is parsed or kept here. The description is asked for only once the
 * extra amount is not blank.
 */
import { StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { useNoGst } from '#/billing/useSeller'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Input } from '#/ui/doc/Input'
import { trimQty } from '#/documents/rules/savedLine'
import { fonts, useTheme } from '#/ui/theme/theme'
import type { BilledLine } from '#/documents/sales/notes/client'
import type { SalesDebitRow } from '#/documents/sales/notes/rules/salesDebit'

interface ExtraRowProps {
  row: SalesDebitRow
  /**
   * Without it the row still renders, with no unit, a price of zero and a rate of zero.
   */
  line: BilledLine | undefined
  first: boolean
  disabled: boolean
  /**
   * Gets only the field that was typed in, so the caller has to merge it into the row and keep the
   * rest.
   */
  onChange: (changes: Partial<SalesDebitRow>) => void
}

/** How much more one line of the bill costs. */
export function ExtraRow({ row, line, first, disabled, onChange }: ExtraRowProps) {
  const t = useTheme()
  const hasGst = !useNoGst()
  const quantity = trimQty(row.invoicedQty)
  const unit = line?.unit ? ` ${line.unit}` : ''
  const price = formatPaise(line?.unitPricePaise ?? 0)
  // In hundredths of a percent: 1800 is shown as 18%. A rate other than zero is shown even where
  // the shop has no GST, since the line was billed with it.
  const rateBps = line?.gstRateBps ?? 0
  return (
    <View style={[styles.row, !first && [styles.rule, { borderTopColor: t.divider }]]}>
      <Text style={[styles.name, { color: t.textPrimary }]} numberOfLines={2}>
        {row.name}
      </Text>
      <Words tone="quiet">
        {hasGst || rateBps !== 0
          ? trf('{0}{1} × {2} · GST {3}%', quantity, unit, price, rateBps / 100)
          : `${quantity}${unit} × ${price}`}
      </Words>
      <View style={styles.fields}>
        <Input
          placeholder={tr('Extra per unit ₹')}
          aria-label={`${row.name}: ${tr('Extra per unit ₹')}`}
          keyboardType="decimal-pad"
          value={row.extraRupees}
          editable={!disabled}
          onChangeText={(extraRupees) => onChange({ extraRupees })}
          style={styles.extra}
        />
        <Input
          placeholder={trf('Qty {0}', quantity)}
          keyboardType="decimal-pad"
          value={row.qty}
          editable={!disabled}
          onChangeText={(qty) => onChange({ qty })}
          style={styles.qty}
        />
      </View>
      {row.extraRupees.trim() !== '' && (
        <Input
          placeholder={tr('Description printed under the item')}
          value={row.description ?? ''}
          maxLength={500}
          editable={!disabled}
          onChangeText={(description) => onChange({ description })}
        />
      )}
    </View>
  )
}

/**
 * The two inputs share the width three to two: of 308 points, 8 go to the gap, 180 to the extra
 * amount and 120 to the quantity. The minWidth of 0 lets them shrink below the width of their
 * content.
 */
const styles = StyleSheet.create({
  row: { gap: 8, paddingVertical: 10 },
  rule: { borderTopWidth: StyleSheet.hairlineWidth },
  name: { fontFamily: fonts.semibold, fontSize: 13.5 },
  fields: { flexDirection: 'row', gap: 8 },
  extra: { flex: 3, minWidth: 0 },
  qty: { flex: 2, minWidth: 0 },
})
